using Engine;
using Protocol;

namespace Game;

/// <summary>One letter and what is attached to it.</summary>
public sealed class MailTip : ScreenCycle
{
    public Label nameText,
        mesText;
    public Element awardGo,
        groupTrans,
        getBtnGo,
        vedioBtnGo;
    public UIAwardItem itemGo;

    [NonSerialized]
    int m_Id;

    [field: NonSerialized]
    Claim claim => field ??= new(this);

    protected override void OnSetParams(Params param)
    {
        m_Id = param.GetInt();
        if (Mailbox.GetMailInfo(m_Id) is not { } mail)
        {
            Object.Hide();
            return;
        }
        nameText.Text = mail.title;
        mesText.Text = mail.content.Replace("\\n", "\n");
        awardGo.Shown = mail.mailsType != MailKind.Note;
        getBtnGo.Shown = mail.mailsType == MailKind.Gift;
        vedioBtnGo.Shown = mail.mailsType == MailKind.GiftForVideo;
        UIAwardItem.Fill(itemGo, groupTrans, mail.items.Props());
        if (mail.mailsType == MailKind.GiftForVideo)
            Analytics.DoStatistics_ADShow(nameof(AdLocation.MailGet), "MailGet");
    }

    public void Btn_OnVedioClick() => Host.ShowAd(AdLocation.MailGet, Call);

    public void Btn_OnGetAwardClick() => Call();

    /// <summary>Claims the attachments.</summary>
    public void Call()
    {
        var id = m_Id;
        claim.Send(
            (host, reply) => Send.ReadRoleMail(host, reply, id),
            "MailGet",
            items =>
            {
                Mailbox.OpenMail(id);
                Host.RefreshState(RedPointGroup.Mail);
                if (IsActive)
                    Offers.ShowAward(items);
            },
            Object.Hide
        );
    }

    public void Btn_OnExitClick()
    {
        Object.Hide();
        Host.RefreshState(RedPointGroup.Mail);
    }
}
