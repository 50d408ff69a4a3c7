using Engine;
using Tables;

namespace Game;

/// <summary>One card of the carousel of trial pieces.</summary>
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

    bool isPurchase => TrialOffer.IsBought(m_TryInfo);

    /// <summary>Does nothing: a card keeps its row wherever the ring carries it.</summary>
    public void OnSetIndex(int index) { }

    /// <summary>Gives the card its row of the table, from 1.</summary>
    public void InitInfo(int index, UITryEquipmentGroup owner)
    {
        m_TryInfo = Config._TryEpqtConfig.GetInfo(index)!;
        group = owner;
        nameText.TextId = Config._equipmentConfig.GetInfo(m_TryInfo.equipId)?.m_nameId ?? 0;
        awardItem.InitDataShow(m_TryInfo.equipId);
        awardItem.numberText.Hide();
    }

    /// <summary>Shows the price, or that the piece is bought.</summary>
    public void InitData()
    {
        var isOnTrial = TrialOffer.IsOnTrial(m_TryInfo);
        discountGo.Shown = isOnTrial;
        purchasedGo.Shown = isPurchase;
        priceGo.Shown = !isPurchase;
        normalGo.Shown = isOnTrial && !isPurchase;
        priceText.Text = Offers.Price(TrialOffer.PayId(m_TryInfo));
        normalText.Text = Offers.Price(m_TryInfo.payId_normal);
    }

    // Only the card in the middle is for sale.
    public void Btn_OnBuyClick()
    {
        if (group.GetCurSelectId() == m_TryInfo.index)
            TrialOffer.Buy(m_TryInfo, "TryEquipment", group.OnRefresh);
    }
}
