/*
 * Lists the letters held by MailDataMgr, or an empty sign when there are none. The list is built
 * on opening and again whenever the manager reports a change, for as long as the dialog is
 * enabled. Pressing a letter passes only its id to the mail tip.
 */
using Engine;

namespace Game;

// The letters that wait, each with a sign when something is attached.
public sealed class MailDlg : ScreenCycle
{
    public UIMailItem itemGo;
    public Element groupTrans, emptyGo;

    [NonSerialized] List<UIMailItem> itemList = [];

    protected override void Enabled()
    {
        MailDataMgr.Instance.OnRefreshMailAction += CreateMailItem;
        CreateMailItem();
    }

    protected override void Disabled() => MailDataMgr.Instance.OnRefreshMailAction -= CreateMailItem;

    public void CreateMailItem()
    {
        var mails = MailDataMgr.Instance.mailList;
        emptyGo.Shown = mails.Count == 0;
        // All rows are replaced rather than reused, so row and letter share an index and no row
        // keeps the id of a letter that is gone.
        foreach (var old in itemList) old.Object.Destroy();
        itemList = CellList.Copies(itemGo, groupTrans, mails.Count);
        for (var i = 0; i < mails.Count; i++) itemList[i].InitData(mails[i]);
    }
}

public sealed class UIMailItem : Component
{
    const int ExpiryText = 1014016;

    public Label titleText, timeText;
    public Element attachmentGo, letterGo;

    [NonSerialized] int m_ID;

    public void InitData(MailDataMgr.MailInfo info)
    {
        m_ID = info.id;
        titleText.Text = info.title;
        timeText.Text = Texts.Format(ExpiryText, info.expired);
        (attachmentGo.Shown, letterGo.Shown) = (info.items.Count > 0, info.items.Count == 0);
    }

    public void Btn_OnOpenMailClick() => UIMgr.Instance.ShowTip(UITipId.Mail, Params.Factory.Create(m_ID));
}
