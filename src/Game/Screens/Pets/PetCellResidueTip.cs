using Engine;
using Tables;

namespace Game;

// No room for another pet.
public sealed class PetCellResidueTip : ScreenCycle
{
    public void Btn_OnGoPetPanelClick()
    {
        Screens.HideAllDlgAndTip();
        MenuBar.OnChangePanel(UIMenuBar.MenuType.Pet);
    }
}
