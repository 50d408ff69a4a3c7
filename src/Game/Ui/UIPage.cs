using Engine;

namespace Game;

// A page or panel with a layout and class of its own, built when it is first shown. Until its class exists the place stays empty.
public sealed class UIPage : Component
{
    public string page = "";

    public bool IsThere => Ui.Current.Layouts.Script(page) != null;

    protected override void Created()
    {
        if (IsThere)
            Ui.Current.Layouts.Make(page, Object, shown: true);
    }

    // A panel closes with the place in which it stands.
    public static void Close(Component panel) => (panel.Parent?.Get<UIPage>()?.Object ?? panel.Object).Hide();

    // Whether there is anything to show in this place.
    public static bool IsThereIn(Element? place) => place?.Get<UIPage>() is { IsThere: true };
}
