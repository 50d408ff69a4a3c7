using Engine;

namespace Game;

/// <summary>The letters that wait, each with a sign when something is attached.</summary>
public sealed class MailDlg : ScreenCycle
{
    public UIMailItem itemGo;
    public Element emptyGo;

    [NonSerialized]
    readonly List<UIMailItem> itemList = [];

    protected override void Enabled()
    {
        Hear(Mailbox.OnRefreshMailAction, CreateMailItem);
        CreateMailItem();
    }

    public void CreateMailItem()
    {
        var mails = Mailbox.GetMailInfoList();
        emptyGo.Shown = mails.Count == 0;
        itemList.Fill(itemGo, mails, (row, mail) => row.InitData(mail));
    }
}
