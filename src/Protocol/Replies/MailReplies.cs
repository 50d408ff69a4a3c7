namespace Protocol;

/// <summary>Answers <see cref="ServerCommand.GetRoleMailList"/>.</summary>
public sealed record GetRoleMailListReply(List<MailInfo> mails);

/// <summary>One letter.</summary>
/// <param name="expired">The days until it is deleted.</param>
/// <param name="mailId">What kind of mail it is: its number in the server's lists.</param>
/// <param name="id">The unique id of this very letter.</param>
/// <param name="title">Its title, in the language that was asked for.</param>
/// <param name="items">What is attached.</param>
/// <param name="content">Its text. A backslash and an n stand for a line break.</param>
/// <param name="mailsType">A <see cref="MailKind"/>.</param>
public sealed record MailInfo(
    int expired,
    int mailId,
    int id,
    string title,
    List<IdNum> items,
    string content,
    int mailsType
);
