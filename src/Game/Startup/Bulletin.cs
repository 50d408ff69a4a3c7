using Engine;

namespace Game;

/// <summary>An announcement of the content server that stops the start.</summary>
public sealed class Bulletin : Component
{
    public Label mesText;

    /// <summary>Shows the announcement's text.</summary>
    public void ShowData(string data) => mesText.Text = data;

    public void Btn_OnQuitClick() => Application.Instance.Quit();
}
