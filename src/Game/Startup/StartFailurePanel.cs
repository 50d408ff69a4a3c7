using Engine;
using Tables;

namespace Game;

/// <summary>
/// Takes the loading scene's place when the data folder cannot be used. It says why, and can only quit.
/// </summary>
public sealed class StartFailurePanel : Component
{
    const int RunningText = 1901018,
        FailedText = 1901019;

    public Label reasonText;

    /// <summary>Shows the panel with what went wrong.</summary>
    public static StartFailurePanel Open(Exception problem)
    {
        // No further file of that folder is opened: it may belong to another game.
        Device.Instance.DataFolder = null;
        Ui.Start(Shipped.Content, typeof(StartFailurePanel).Assembly);
        Language.LocalLanguageCheck();
        var panel = Ui.Current.Layouts.Make<StartFailurePanel>(shown: true);
        panel.reasonText.Text =
            problem is FolderInUseException ? Texts.Lookup(RunningText) : Texts.Format(FailedText, problem.Message);
        return panel;
    }

    public void Btn_OnQuitClick() => Application.Instance.Quit();
}
