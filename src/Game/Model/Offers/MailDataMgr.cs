using Engine;
using Protocol;

namespace Game;

/// <summary>The mails that were not opened yet.</summary>
public sealed class MailDataMgr : Model<MailDataMgr>
{
    List<MailInfo> mailList = [];

    /// <summary>All letters, in the server's order.</summary>
    public List<MailInfo> GetMailInfoList() => mailList;

    /// <summary>Raised when the letters were loaded or one was claimed.</summary>
    public readonly Signal OnRefreshMailAction = new();

    /// <summary>Replaces the letters with the server's.</summary>
    public void LoadingData(Json reply)
    {
        mailList = reply.As<GetRoleMailListReply>().mails;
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
