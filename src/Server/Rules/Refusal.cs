namespace Server;

/// <summary>
/// Ends a command with an error. What it has done until then is forgotten, unless it is to be booked all the same.
/// </summary>
public sealed class Refusal(int code, bool isBooked = false) : Exception
{
    public int Code => code;
    public bool IsBooked => isBooked;
}
