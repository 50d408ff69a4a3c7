using Tables;

namespace Game;

/// <summary>Prices and sells the pieces that can be tried. The one that was tried last costs less.</summary>
static class TrialOffer
{
    /// <summary>Whether this is today's piece on trial.</summary>
    public static bool IsOnTrial(TryEpqtInfo offer) => Account.GetTryEquipmentRecord().equipmentId == offer.equipId;

    /// <summary>Whether the piece was bought for good.</summary>
    public static bool IsBought(TryEpqtInfo offer) => Account.GetTryEquipmentRecord().buyList.Contains(offer.equipId);

    /// <summary>The pay id at which the piece is sold now.</summary>
    public static int PayId(TryEpqtInfo offer) => IsOnTrial(offer) ? offer.payId_discount : offer.payId_normal;

    /// <summary>Buys the piece for money, presents it, and then calls back.</summary>
    public static void Buy(TryEpqtInfo offer, string reason, Action refresh)
    {
        if (!IsBought(offer))
            Host.CreateOrder(
                PayId(offer),
                delivery =>
                {
                    var items = Account.BookTrialPurchase(offer.equipId, delivery, reason);
                    if (items.Count > 0)
                        Screens.ShowTip(UITipId.GoldEquipmentShow, Params.Factory.Create(items[0]));

                    refresh();
                }
            );
    }
}
