using Engine;

namespace Game;

/// <summary>
/// Stands in a layout where a page or panel with a layout of its own belongs, and builds it when it is first shown.
/// </summary>
public sealed class UIPage : Component
{
    public string page = "";

    protected override void Created() => Ui.Current.Layouts.Make(page, Object, shown: true);

    /// <summary>Closes a panel by hiding the placeholder in which it was built.</summary>
    public static void Close(Component panel) => (panel.Parent?.Get<UIPage>()?.Object ?? panel.Object).Hide();
}
