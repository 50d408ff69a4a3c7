namespace Tables;

/// <summary>The two lines of the talent page: the column talentType of TalentConfig.tsv.</summary>
public static class TalentLine
{
    /// <summary>Bought with gold, three for each account level.</summary>
    public const int Ordinary = 1;

    /// <summary>Bought with talent points; each is a <see cref="TalentPerk"/>.</summary>
    public const int Main = 2;

    /// <summary>The ids at which the two lines begin.</summary>
    public const int FirstOrdinary = 1001,
        FirstMain = 2001;

    /// <summary>The ids up to this one are kept for the ordinary line.</summary>
    public const int LastOrdinary = 1999;
}
