using Engine;
using Tables;

namespace Game;

/// <summary>The mails that were not opened yet.</summary>
public sealed class MailDataMgr : Model<MailDataMgr>
{
    public sealed class MailInfo
    {
        public int expired; // days left
        public int mailId; // what kind of mail
        public int id; // this very mail
        public string title = "";
        public List<AwardClassInfo> items = [];
        public string content = ""; // the two letters \n stand for a line break
        public int mailsType; // claimed 0 after a video, 1 at once, 2 text only
    }

    List<MailInfo> mailList = [];

    public List<MailInfo> GetMailInfoList() => mailList;

    public readonly Signal OnRefreshMailAction = new();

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

    public MailInfo? GetMailInfo(int id) => mailList.Find(mail => mail.id == id);

    /// <summary>Removes a mail whose gifts have been claimed.</summary>
    public void OpenMail(int id)
    {
        if (GetMailInfo(id) is { } mail)
            mailList.Remove(mail);
        OnRefreshMailAction.Raise();
        RefreshRedPoints();
    }

    public bool CheckMailRedPoint() => mailList.Count > 0;
}
