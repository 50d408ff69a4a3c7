using Engine;
using Tables;

namespace Game;

public sealed class UITryEquipmentItem : Component
{
    public Label nameText,
        priceText,
        normalText;
    public UIAwardItem awardItem;
    public Element priceGo,
        normalGo,
        purchasedGo,
        discountGo;

    [NonSerialized]
    TryEpqtInfo m_TryInfo;

    [NonSerialized]
    UITryEquipmentGroup group;

    public void InitInfo(int index, UITryEquipmentGroup owner)
    {
        m_TryInfo = Config._TryEpqtConfig.GetInfo(index)!;
        group = owner;
        nameText.TextId = Config._equipmentConfig.GetInfo(m_TryInfo.equipId)?.m_nameId ?? 0;
        awardItem.InitDataShow(m_TryInfo.equipId);
        awardItem.numberText.Hide();
    }

    public void InitData()
    {
        var isBought = TrialOffer.IsBought(m_TryInfo);
        var isOnTrial = TrialOffer.IsOnTrial(m_TryInfo);
        discountGo.Shown = isOnTrial;
        purchasedGo.Shown = isBought;
        priceGo.Shown = !isBought;
        normalGo.Shown = isOnTrial && !isBought;
        priceText.Text = Shop.GetShopPopupPrice(TrialOffer.PayId(m_TryInfo), 1);
        normalText.Text = Shop.GetShopPopupPrice(m_TryInfo.payId_normal, 1);
    }

    // Only the one in the middle is for sale.
    public void Btn_OnBuyClick()
    {
        if (group.GetCurSelectId() == m_TryInfo.index)
            TrialOffer.Buy(m_TryInfo, "TryEquipment", group.OnRefresh);
    }
}
