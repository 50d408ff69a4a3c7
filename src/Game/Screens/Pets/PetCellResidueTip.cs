using Engine;
using Tables;

namespace Game;

// No room for another pet.
public sealed class PetCellResidueTip : ScreenCycle
{
    public void Btn_OnGoPetPanelClick()
    {
        UIMgr.Instance.HideAllDlgAndTip();
        UIMenuBar.Instance.OnChangePanel(UIMenuBar.MenuType.Pet);
    }
}
