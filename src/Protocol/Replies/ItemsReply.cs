namespace Protocol;

/// <summary>So many of an item.</summary>
public readonly record struct IdNum(int id, int num);

/// <summary>The usual reply to a claim or a purchase: what it has brought or, where the command says so, cost.</summary>
public sealed record ItemsReply(List<IdNum> items);

/// <summary>The reply to a purchase of one thing, or one that is paid with one thing.</summary>
public sealed record OneItemReply(IdNum items);
