namespace Game;

/// <summary>The wizard's four great spells. Each is a level of his weapon's table, above the red one.</summary>
public static class Spell
{
    /// <summary>The spells' levels; None is the red level itself, before a spell is drawn.</summary>
    public const int None = 6,
        Frozen = 7,
        Flame = 8,
        LifeDie = 9,
        DivineSword = 10;
}
