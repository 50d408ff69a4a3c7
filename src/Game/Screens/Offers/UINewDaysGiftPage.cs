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

    public void InitData(int payId, NewDaysGiftDlg dlg)
    {
        payGiftId = payId;
        m_Dlg = dlg;
        mesText.TextId = FirstName + payId - FixedPayIds.SmallNewPlayerPack;
        priceText.Text = Offers.Price(payId);
    }

    public void Select(int payId) => selectGo.Shown = payId == payGiftId;

    public void RefreshRedPoint() => redPointGo.Shown = Shop.CheckNewDaysGiftRedPoint(payGiftId);

    public void Btn_OnSelectClick() => m_Dlg.SelectPage(payGiftId);
}
