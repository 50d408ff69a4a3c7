using Engine;
using Tables;

namespace Game;

// After that run: the piece for good, at a discount.
public sealed class TryEquipmentBuyTip : ScreenCycle
{
    public Label nameText,
        priceText,
        normalText;
    public UIAwardItem awardItem;

    [NonSerialized]
    TryEpqtInfo? m_TryInfo;

    static PlayerDataMgr.TryEquipmentRecord Trial => Account.GetTryEquipmentRecord();

    protected override void OnSetParams(Params param)
    {
        m_TryInfo = Config._TryEpqtConfig.GetInfoByEquipment(param.GetInt());
        if (m_TryInfo == null || Trial.buyList.Contains(m_TryInfo.equipId))
        {
            Object.Hide();
            return;
        }
        nameText.TextId = Config._equipmentConfig.GetInfo(m_TryInfo.equipId)?.m_nameId ?? 0;
        awardItem.InitDataShow(m_TryInfo.equipId);
        awardItem.numberText.Hide();
        priceText.Text = Shop.GetShopPopupPrice(m_TryInfo.payId_discount, 1);
        normalText.Text = Shop.GetShopPopupPrice(m_TryInfo.payId_normal, 1);
    }

    public void Btn_OnBuyClick()
    {
        if (m_TryInfo is { } offer)
            TrialOffer.Buy(offer, "TryEquipmentBuyTip", Object.Hide);
    }

    public void Btn_onCloseClick() => Object.Hide();
}
