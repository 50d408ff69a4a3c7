/*
 * Presents a piece of equipment to try in a run, and sells it afterwards. TryEquipmentTip only
 * shows the piece; TryEquipmentBuyTip finds its offer row and hands a purchase to TrialOffer.Buy,
 * which places the order, books the delivery and then calls back. The player's tryRecord steers
 * both: equipmentId decides which price applies, and buyList bars a piece that is already bought.
 */
using Engine;
using Tables;

namespace Game;

// The piece that the next run may be tried with.
public sealed class TryEquipmentTip : ScreenCycle
{
    public UIAwardItem awardItem;

    protected override void SetParams(Params param)
    {
        awardItem.InitDataShow(param.GetInt());
        awardItem.numberText.Hide();
    }
}

// After that run: the piece for good, at a discount.
public sealed class TryEquipmentBuyTip : ScreenCycle
{
    public Label nameText, priceText, normalText;
    public UIAwardItem awardItem;

    /// <summary>
    /// Null when the piece has no offer row, in which case the buy button does nothing.
    /// </summary>
    [NonSerialized] TryEpqtInfo? m_TryInfo;

    static PlayerDataMgr.TryEquipmentRecord Trial => PlayerDataMgr.Instance.tryRecord;

    protected override void SetParams(Params param)
    {
        m_TryInfo = ConfigAssetsMgr.Instance._TryEpqtConfig.GetInfoByEquipment(param.GetInt());
        // With no offer, or with the piece already bought, the tip closes itself before filling
        // anything.
        if (m_TryInfo == null || Trial.buyList.Contains(m_TryInfo.equipId))
        {
            Object.Hide();
            return;
        }
        nameText.TextId = ConfigAssetsMgr.Instance._equipmentConfig.GetInfo(m_TryInfo.equipId)?.m_nameId ?? 0;
        awardItem.InitDataShow(m_TryInfo.equipId);
        awardItem.numberText.Hide();
        priceText.Text = ShopDataMgr.Instance.GetShopPopupPrice(m_TryInfo.payId_discount, 1);
        normalText.Text = ShopDataMgr.Instance.GetShopPopupPrice(m_TryInfo.payId_normal, 1);
    }

    public void Btn_OnBuyClick()
    {
        // Object.Hide is passed as the refresh, so the tip closes after the delivery and not at
        // the press.
        if (m_TryInfo is { } offer) TrialOffer.Buy(offer, "TryEquipmentBuyTip", Object.Hide);
    }

    public void Btn_onCloseClick() => Object.Hide();
}

// Pieces that can be tried and bought. The one that was tried last costs less.
static class TrialOffer
{
    public static bool IsOnTrial(TryEpqtInfo offer) => PlayerDataMgr.Instance.tryRecord.equipmentId == offer.equipId;
    public static bool IsBought(TryEpqtInfo offer) => PlayerDataMgr.Instance.tryRecord.buyList.Contains(offer.equipId);
    /// <summary>
    /// If piece 7 is the one on trial, 7 costs its discount price and the others their normal one.
    /// </summary>
    public static int PayId(TryEpqtInfo offer) => IsOnTrial(offer) ? offer.payId_discount : offer.payId_normal;

    public static void Buy(TryEpqtInfo offer, string reason, Action refresh)
    {
        if (!IsBought(offer)) WindowNodeControl.Instance.CreateOrder(PayId(offer), delivery =>
        {
            var items = ProbabilityDropMgr.Instance.Gain(delivery["items"], reason);
            // Everything delivered has been gained by now, but only the first item gets the
            // showcase.
            if (items.Count > 0) UIMgr.Instance.ShowTip(UITipId.GoldEquipmentShow, Params.Factory.Create(items[0]));
            // Recorded before the refresh, so that a caller which redraws itself reads the updated
            // record.
            PlayerDataMgr.Instance.BuyTryEquipment(offer.equipId);
            refresh();
        });
    }
}
