using Engine;
using Protocol;
using Tables;

namespace Game;

/// <summary>The mails that were not opened yet.</summary>
public sealed class MailDataMgr : Model<MailDataMgr>
{
    /// <summary>One letter.</summary>
    public sealed class MailInfo
    {
        /// <summary>The days until it is deleted.</summary>
        public int expired;

        public int mailId; // what kind of mail

        /// <summary>The unique id of this very letter.</summary>
        public int id;

        /// <summary>Its title, in the language that was asked for.</summary>
        public string title = "";

        /// <summary>What is attached.</summary>
        public List<AwardClassInfo> items = [];

        /// <summary>Its text. A backslash and an n stand for a line break.</summary>
        public string content = "";

        /// <summary>Its <see cref="MailKind"/>.</summary>
        public int mailsType;
    }

    List<MailInfo> mailList = [];

    /// <summary>All letters, in the server's order.</summary>
    public List<MailInfo> GetMailInfoList() => mailList;

    /// <summary>Raised when the letters were loaded or one was claimed.</summary>
    public readonly Signal OnRefreshMailAction = new();

    /// <summary>Replaces the letters with the server's.</summary>
    public void LoadingData(Json reply)
    {
        mailList =
        [
            .. reply["mails"]
                .Select(mail => new MailInfo
                {
                    expired = mail["expired"].Int,
                    mailId = mail["mailId"].Int,
                    id = mail["id"].Int,
                    title = mail["title"].Text,
                    items = mail["items"].Awards(),
                    content = mail["content"].Text,
                    mailsType = mail["mailsType"].Int,
                }),
        ];
        OnRefreshMailAction.Raise();
        RefreshRedPoints();
    }

    /// <summary>The letter of a unique id, if it is still there.</summary>
    public MailInfo? GetMailInfo(int id) => mailList.Find(mail => mail.id == id);

    /// <summary>Removes a mail whose gifts have been claimed.</summary>
    public void OpenMail(int id)
    {
        if (GetMailInfo(id) is { } mail)
            mailList.Remove(mail);
        OnRefreshMailAction.Raise();
        RefreshRedPoints();
    }

    /// <summary>Whether any letter waits.</summary>
    public bool CheckMailRedPoint() => mailList.Count > 0;
}
