namespace Protocol;

/// <summary>Numbers above 20000 in place of the command number: the server refused.</summary>
public static class ServerError
{
    public const int Highest = 20000; // a reply up to here is no refusal

    public const int Unreadable = 20001; // broken request, wrong types, number in the address differs
    public const int UnknownCommand = 20002; // or a test command outside test mode
    public const int SessionExpired = 20007;
    public const int Balance = 20010; // too little of what it costs
    public const int Limit = 20011; // of the day, the period or the event; or still cooling down
    public const int WrongState = 20012; // not unlocked, not bought
    public const int NoSuchId = 20013; // or not owned
    public const int NothingToDo = 20014; // already done; the game stays silent
    public const int EventClosed = 20015;
    public const int Impossible = 20016; // a report or amount that cannot be
}
