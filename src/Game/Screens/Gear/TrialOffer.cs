using Engine;
using Tables;

namespace Game;

/// <summary>Prices and sells the pieces that can be tried. The one that was tried last costs less.</summary>
static class TrialOffer
{
    public static bool IsOnTrial(TryEpqtInfo offer) => Account.GetTryEquipmentRecord().equipmentId == offer.equipId;

    public static bool IsBought(TryEpqtInfo offer) => Account.GetTryEquipmentRecord().buyList.Contains(offer.equipId);

    public static int PayId(TryEpqtInfo offer) => IsOnTrial(offer) ? offer.payId_discount : offer.payId_normal;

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
