namespace Protocol;

/// <summary>Numbers above 20000 in place of the command number: the server refused.</summary>
public static class ServerError
{
    /// <summary>A reply's number up to this one is no refusal.</summary>
    public const int Highest = 20000;

    /// <summary>The request is broken, has wrong types, or names another number than its address.</summary>
    public const int Unreadable = 20001;

    /// <summary>There is no such command, or it is a test command outside test mode.</summary>
    public const int UnknownCommand = 20002;

    /// <summary>The session is unknown, or a newer sign-in has replaced it.</summary>
    public const int SessionExpired = 20007;

    /// <summary>The player cannot pay the price.</summary>
    public const int Balance = 20010;

    /// <summary>The limit of the day or event is reached, or a cool-down still runs.</summary>
    public const int Limit = 20011;

    /// <summary>What the command needs is not unlocked, bought or reached yet.</summary>
    public const int WrongState = 20012;

    /// <summary>What the request names does not exist, or the player does not own it.</summary>
    public const int NoSuchId = 20013;

    /// <summary>It is done already. The game shows no toast for this.</summary>
    public const int NothingToDo = 20014;

    /// <summary>The event is over or has not begun.</summary>
    public const int EventClosed = 20015;

    /// <summary>A report or an amount cannot be true.</summary>
    public const int Impossible = 20016;
}
