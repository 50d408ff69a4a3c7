namespace Protocol;

/// <summary>Says which names a player may have, so that the game sends none that the server refuses.</summary>
public static class PlayerName
{
    const int Longest = 12;

    /// <summary>Returns the name as it is stored, without blanks at its ends; null when it is not allowed.</summary>
    public static string? Accept(string typed)
    {
        var name = typed.Trim();
        var isAllowed = name.Length is > 0 and <= Longest && !name.Any(c => char.IsControl(c) || c is '<' or '>');
        return isAllowed ? name : null;
    }
}
