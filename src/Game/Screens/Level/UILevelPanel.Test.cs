using Engine;

namespace Game;

// The way to the tester's tools.
public sealed partial class UILevelPanel
{
    public Element testBtnGo,
        testPanelGo;

    void ResetTestTools()
    {
        testBtnGo.Shown = Build.isOpenTest;
        testPanelGo.Hide();
    }

    public void Btn_OnOpenTestClick() => testPanelGo.Shown = Build.isOpenTest;
}
