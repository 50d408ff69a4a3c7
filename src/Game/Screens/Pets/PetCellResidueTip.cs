namespace Game;

/// <summary>Says that the pet bag is full, and leads to it.</summary>
public sealed class PetCellResidueTip : ScreenCycle
{
    public void Btn_OnGoPetPanelClick()
    {
        Screens.HideAllDlgAndTip();
        MenuBar.OnChangePanel(UIMenuBar.MenuType.Pet);
    }
}
