using Engine;

namespace Game;

// The letters that wait, each with a sign when something is attached.
public sealed class MailDlg : ScreenCycle
{
    public UIMailItem itemGo;
    public Element groupTrans,
        emptyGo;

    [NonSerialized]
    List<UIMailItem> itemList = [];

    protected override void Enabled()
    {
        Hear(Mailbox.OnRefreshMailAction, CreateMailItem);
        CreateMailItem();
    }

    public void CreateMailItem()
    {
        var mails = Mailbox.GetMailInfoList();
        emptyGo.Shown = mails.Count == 0;
        foreach (var old in itemList)
            old.Object.Destroy();
        itemList = CellList.Copies(itemGo, groupTrans, mails.Count);
        for (var i = 0; i < mails.Count; i++)
            itemList[i].InitData(mails[i]);
    }
}
