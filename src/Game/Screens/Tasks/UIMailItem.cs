using Engine;
using Protocol;

namespace Game;

/// <summary>A letter in the mailbox.</summary>
public sealed class UIMailItem : Component
{
    const int ExpiryText = 1014016;

    public Label titleText,
        timeText;
    public Element attachmentGo,
        letterGo;

    [NonSerialized]
    int m_ID;

    /// <summary>Shows a letter's title and the days that it stays.</summary>
    public void InitData(MailInfo info)
    {
        m_ID = info.id;
        titleText.Text = info.title;
        timeText.Text = Texts.Format(ExpiryText, info.expired);
        attachmentGo.Shown = info.items.Count > 0;
        letterGo.Shown = info.items.Count == 0;
    }

    public void Btn_OnOpenMailClick() => Screens.ShowTip(UITipId.Mail, Params.Factory.Create(m_ID));
}
