using Engine;

namespace Game;

/// <summary>Opens and closes the level page's small menu.</summary>
public sealed class UIDirectoryButton : Component
{
    public Element directoryGo;

    protected override void Enabled() => directoryGo.Hide();

    public void Btn_OnShowDirectoryClick() => directoryGo.Shown = !directoryGo.Shown;
}

/// <summary>Stands on that menu and closes it after a choice, at a press elsewhere, or with Escape.</summary>
public sealed class UIDirectionShow : Component
{
    [NonSerialized]
    bool isChosen;

    protected override void Enabled()
    {
        isChosen = false;
        Hear(Ui.Current.Escaped, Object.Hide);
    }

    protected override void Frame()
    {
        var ui = Ui.Current;
        if (ui.WentDown)
            isChosen = ui.IsOver(Object);
        // The menu's own button stands beside it in the parent, and closes it by itself.
        var isPressElsewhere = ui.WentDown && !ui.IsOver(Parent!);
        if (isPressElsewhere || ui.WentUp && isChosen)
            Object.Hide();
    }
}
