using Engine;
using Tables;

namespace Game;

/// <summary>The tab of one of the new player's packs.</summary>
public sealed class UINewDaysGiftPage : Component
{
    const int FirstName = 7200001;

    public Label mesText,
        priceText;
    public Element selectGo,
        redPointGo;

    [NonSerialized]
    int payGiftId = FixedPayIds.SmallNewPlayerPack;

    [NonSerialized]
    NewDaysGiftDlg m_Dlg;

    /// <summary>Tells the tab which pack it opens.</summary>
    public void InitData(int payId, NewDaysGiftDlg dlg)
    {
        payGiftId = payId;
        m_Dlg = dlg;
        mesText.TextId = FirstName + payId - FixedPayIds.SmallNewPlayerPack;
        priceText.Text = Offers.Price(payId);
    }

    /// <summary>Lights the tab if that pack is its own.</summary>
    public void Select(int payId) => selectGo.Shown = payId == payGiftId;

    /// <summary>Redraws the tab's red point.</summary>
    public void RefreshRedPoint() => redPointGo.Shown = Shop.CheckNewDaysGiftRedPoint(payGiftId);

    public void Btn_OnSelectClick() => m_Dlg.SelectPage(payGiftId);
}
