using Engine;

namespace Game;

/// <summary>The place of a page or panel that has a layout and class of its own. It is built when it is first shown.</summary>
public sealed class UIPage : Component
{
    public string page = "";

    protected override void Created() => Ui.Current.Layouts.Make(page, Object, shown: true);

    /// <summary>Closes a panel together with the place in which it stands.</summary>
    public static void Close(Component panel) => (panel.Parent?.Get<UIPage>()?.Object ?? panel.Object).Hide();
}
