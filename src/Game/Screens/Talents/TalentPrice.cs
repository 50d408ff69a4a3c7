using Tables;

namespace Game;

/// <summary>Says what a talent is paid with: talent points or gold. A price in any other item makes it free.</summary>
static class TalentPrice
{
    public static Enums.CurrencyType? Of(TalentInfo talent) =>
        talent.itemId switch
        {
            Item.TalentPoints => Enums.CurrencyType.Talent,
            Item.Gold => Enums.CurrencyType.Gold,
            _ => null,
        };

    public static bool CanPay(TalentInfo talent) =>
        Of(talent) is not { } money || Currencies.GetCurrencyByType(money) >= talent.price;
}
