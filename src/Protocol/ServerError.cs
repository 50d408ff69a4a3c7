namespace Protocol;

/// <summary>Numbers above 20000 in place of the command number: the server refused.</summary>
public static class ServerError
{
    public const int Highest = 20000; // a reply up to here is no refusal

    public const int Unreadable = 20001; // broken request, wrong types, number in the address differs
    public const int UnknownCommand = 20002; // no such command, or a test command outside test mode
    public const int SessionExpired = 20007;
    public const int Balance = 20010; // the player cannot pay the price
    public const int Limit = 20011; // the limit of the day or event is reached, or a cool-down still runs
    public const int WrongState = 20012; // what it needs is not unlocked, bought or reached yet
    public const int NoSuchId = 20013; // what the request names does not exist, or the player does not own it
    public const int NothingToDo = 20014; // already done; the game stays silent
    public const int EventClosed = 20015;
    public const int Impossible = 20016; // a report or amount that cannot be
}
