namespace Tables;

// Figures and codes of gear, heroes and pets that game and server both need.

/// <summary>
/// The last step within each quality that has steps, as in "Epic +2". The red one holds for pets too.
/// </summary>
public static class QualitySteps
{
    public const int LastPurple = 2;
    public const int LastOrange = 3;
    public const int LastRed = 4;
}

/// <summary>Granting and raising heroes.</summary>
public static class HeroRules
{
    /// <summary>A hero who is unlocked already comes as so many of his pieces.</summary>
    public const int PiecesForASecond = 20;

    /// <summary>The highest grade from which a hero can still be promoted.</summary>
    public const int LastRaisedGrade = 5;
}

/// <summary>The tree that grows pet essence.</summary>
public static class TreeRules
{
    /// <summary>Stands in place of a fruit or an amount to pick everything.</summary>
    public const int AllFruit = -1;
}
