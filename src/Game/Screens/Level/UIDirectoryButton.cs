using Engine;

namespace Game;

// Opens and closes a small menu. A press elsewhere closes it too.
public sealed class UIDirectoryButton : Component
{
    public Element directoryGo = null!;

    protected override void Enabled() => directoryGo.Hide();

    protected override void Frame()
    {
        var ui = Ui.Current;
        if (directoryGo.Shown && ui.WentDown && !ui.IsOver(directoryGo) && !ui.IsOver(Object)) directoryGo.Hide();
    }

    public void Btn_OnShowDirectoryClick() => directoryGo.Shown = !directoryGo.Shown;
}
