using Engine;

namespace Game;

// Opens and closes a small menu. A choice closes it, and so does a press elsewhere or Escape.
public sealed class UIDirectoryButton : Component
{
    public Element directoryGo;

    [NonSerialized]
    bool isChosen;

    protected override void Enabled()
    {
        directoryGo.Hide();
        Hear(Ui.Current.Escaped, directoryGo.Hide);
    }

    protected override void Frame()
    {
        var ui = Ui.Current;
        if (!directoryGo.Shown)
            return;
        if (ui.WentDown)
            isChosen = ui.IsOver(directoryGo);
        if (ui.WentDown && !isChosen && !ui.IsOver(Object) || ui.WentUp && isChosen)
            directoryGo.Hide();
    }

    public void Btn_OnShowDirectoryClick()
    {
        isChosen = false;
        directoryGo.Shown = !directoryGo.Shown;
    }
}
