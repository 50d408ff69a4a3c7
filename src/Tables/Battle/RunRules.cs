namespace Tables;

// Figures of a run that game and server both need.

/// <summary>The levels of a weapon that rules name.</summary>
public static class WeaponLevel
{
    /// <summary>The last level, at which a weapon takes its red form.</summary>
    public const int Red = 6;
}

/// <summary>Which weapons the cards of a run offer, and to whom.</summary>
public static class CardRules
{
    /// <summary>These weapons come only with gear. Cards offer one to nobody but the hero who holds it.</summary>
    public static readonly Enums.RougeOptionsType[] FromGear =
    [
        Enums.RougeOptionsType.Gun,
        Enums.RougeOptionsType.Bible,
        Enums.RougeOptionsType.Cross,
        Enums.RougeOptionsType.Bow,
        Enums.RougeOptionsType.Club,
        Enums.RougeOptionsType.Sickle,
        Enums.RougeOptionsType.GunOrigin,
    ];

    /// <summary>The weapons that a stage's first choice always offers, and of which its story speaks.</summary>
    public static List<Enums.RougeOptionsType> IntroducedBy(int stageId) =>
        stageId switch
        {
            1 => [Enums.RougeOptionsType.Region],
            2 => [Enums.RougeOptionsType.Tornado, Enums.RougeOptionsType.Rocket],
            4 => [Enums.RougeOptionsType.Boomerang],
            _ => [],
        };
}

/// <summary>The challenges of a passed stage.</summary>
public static class ChallengeRules
{
    /// <summary>The difficulties count from 1 to this.</summary>
    public const int Hardest = 3;
}
