namespace Game;

/// <summary>The ids of texts that several screens show. A text of one screen is named in that screen's class.</summary>
public static class Words
{
    // Refusals.
    public const int Locked = 9010004;
    public const int TooFewDiamonds = 9010006;
    public const int ComingSoon = 9010009;
    public const int LimitReached = 9010010;
    public const int TooLittleGold = 9010028;
    public const int StaminaFull = 9010072;
    public const int NoneLeft = 1012016;
    public const int CoolingDown = 3010033;

    /// <summary>Takes the stage, such as "2-3".</summary>
    public const int PassFirst = 1040021;

    // States.
    public const int Claimed = 9010020;
    public const int Bought = 9010052;

    // Figures and their names.
    public const int Attack = 2010003;
    public const int Hp = 2010004;
    public const int AttackRise = 4010000;
    public const int HpRise = 4010001;

    /// <summary>Stands in front of a number, such as how often something is left today.</summary>
    public const int TimesLeft = 1012012;

    /// <summary>Takes minutes and seconds.</summary>
    public const int BestTime = 1012014;

    /// <summary>Takes the day's number.</summary>
    public const int Day = 1019001;

    /// <summary>Takes the number of days.</summary>
    public const int DaysLeft = 1017010;

    /// <summary>Takes days and hours.</summary>
    public const int DaysAndHours = 9010014;

    /// <summary>Takes the number of draws.</summary>
    public const int StarPieceWithin = 3010037;
}
