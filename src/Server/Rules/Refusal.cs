namespace Server;

/// <summary>
/// Ends a command with an error. What it has done until then is forgotten, unless it is to be booked all the same.
/// </summary>
public sealed class Refusal(int code, bool isBooked = false) : Exception
{
    /// <summary>The <see cref="Protocol.ServerError"/> that the game is told.</summary>
    public int Code => code;

    /// <summary>Whether what the command has changed is stored all the same.</summary>
    public bool IsBooked => isBooked;
}
