namespace Tables;

/// <summary>The offers that may come up by themselves on the level page.</summary>
public static class PopupModeId
{
    public const int FirstGift = 1;
    public const int GoldFund = 2;
    public const int HighMonthCard = 3;
    public const int SilverFund = 4;
    public const int MonthCard = 5;
    public const int Gifts = 6;

    /// <summary>The notice at the sign-in. It takes no part in the rotation of the others.</summary>
    public const int StarChest = 100;
}
