namespace Protocol;

/// <summary>The groups of features that the game has the server look at again, for their red points.</summary>
public enum RedPointGroup
{
    Shop = 1,
    SevenDays = 2,
    MonthCards = 3,
    Fund = 4,
    FirstGift = 5,
    Mail = 6,
    IdleEarnings = 7,
    Tasks = 8,
    Gifts = 9,
}
