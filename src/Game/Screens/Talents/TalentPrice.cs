using Tables;

namespace Game;

/// <summary>Says what a talent is paid with: talent points or gold. A price in any other item makes it free.</summary>
static class TalentPrice
{
    /// <summary>The balance that a talent is paid from; null for a free one.</summary>
    public static Enums.CurrencyType? Of(TalentInfo talent) =>
        talent.itemId switch
        {
            Item.TalentPoints => Enums.CurrencyType.Talent,
            Item.Gold => Enums.CurrencyType.Gold,
            _ => null,
        };

    /// <summary>Whether that balance covers the price.</summary>
    public static bool CanPay(TalentInfo talent) =>
        Of(talent) is not { } money || Currencies.GetCurrencyByType(money) >= talent.price;
}
