using Engine;
using Tables;

namespace Game;

public sealed class UINewDaysGiftPage : Component
{
    public Label mesText,
        priceText;
    public Element selectGo;

    [NonSerialized]
    int payGiftId = 1401;

    [NonSerialized]
    NewDaysGiftDlg m_Dlg;

    public void InitData(int payId, NewDaysGiftDlg dlg)
    {
        payGiftId = payId;
        m_Dlg = dlg;
        mesText.TextId = payId == 1401 ? 7200001 : 7200002;
        priceText.Text = Offers.Price(payId);
    }

    public void Select(int payId) => selectGo.Shown = payId == payGiftId;

    public void Btn_OnSelectClick() => m_Dlg.SelectPage(payGiftId);
}
