using System.Reflection;
using Engine;

namespace Game;

/// <summary>
/// Shows every window, dialog and tip of the main scene by its id. A screen is built when it is first asked for and
/// then stays, hidden.
/// </summary>
public sealed class UIMgr : SceneSingle<UIMgr>
{
    /// <summary>What a bubble shows: the element at which it points, and its text.</summary>
    public sealed record DescribeClass(Element boxTrans, string describe);

    /// <summary>What a bubble with a title shows: the element at which it points, the title and the text.</summary>
    public sealed record DescribeClassHigh(Element boxTrans, string name, string describe);

    readonly Dictionary<UIWindowID, NewUIWindow> _dicWindow = [];
    readonly Dictionary<UITipId, NewUITip> _dicTip = [];
    readonly Dictionary<UIDlgId, NewUIDlg> _dicDlg = [];
    readonly Dictionary<Element, int> places = [];

    // A guide draws its control above the other screens. Awards, toasts and videos get this order to lie higher still.
    const int AboveGuided = 30;

    // The screens that have been built so far.
    IEnumerable<NewUIWindow> uiWindows => _dicWindow.Values;
    IEnumerable<NewUITip> uiTips => _dicTip.Values;
    IEnumerable<NewUIDlg> uiDlgs => _dicDlg.Values;

    // The layers, from bottom to top.
    Element windows,
        dialogs,
        tips;

    protected override void Created()
    {
        Language.ChangeFont();
        windows = Layer("Windows", Object);
        dialogs = Layer("Dialogs", Object);
        tips = Layer("Tips", Object);
        ((Element)Ui.Current.Layouts.Make<UIDynamicEffectMgr>(Object, shown: true).Object).Order = AboveGuided;
        ((Element)Ui.Current.Layouts.Make<SystemSheetPanel>(Object, shown: true).Object).Order = AboveGuided;
        ShowNotices();
        ChangeWindow(UIWindowID.Main);
        if (Save.isFirstEnter)
            return;
        Save.isFirstEnter = true;
        Save.SaveData();
    }

    // The network code and the models cannot call screens, so they ask for these tips through Notices.
    void ShowNotices()
    {
        var notices = Notices.Instance;
        HearAlways(notices.SessionExpired, () => ShowTip(UITipId.ReLogIn));
        HearAlways(notices.ShowWaiting, seconds => ShowTip(UITipId.Waiting, Params.Factory.Create(seconds)));
        HearAlways(notices.HideWaiting, () => HideTip(UITipId.Waiting));
        HearAlways(notices.ShowVipLevel, level => ShowTip(UITipId.VipUpTip, Params.Factory.Create(level.ToString())));
    }

    /// <summary>Builds the main scene's screens and shows the main window.</summary>
    public static void Open() => Layer("Screens", Ui.Current.Root).Add<UIMgr>();

    // Makes a layer as large as the screen, above all that its parent holds.
    static Element Layer(string name, SceneObject parent)
    {
        var layer = new Element
        {
            Name = name,
            Wide = Sizing.Fill,
            High = Sizing.Fill,
        };
        layer.SetParent(parent, keepWorldPlace: false);
        return layer;
    }

    /// <summary>Shows a dialog and hands it the value. One that is open already only gets the new value.</summary>
    public void ShowDlg(UIDlgId id, Params? param = null)
    {
        var screen = Find(id);
        screen.Show();
        screen.SetParam(param);
    }

    /// <summary>Shows a tip and hands it the value. One that is open already only gets the new value.</summary>
    public void ShowTip(UITipId id, Params? param = null)
    {
        var screen = Find(id);
        screen.Show();
        screen.SetParam(param);
    }

    /// <summary>Closes a dialog, with its animation if it has one.</summary>
    public void HideDlg(UIDlgId id)
    {
        if (IsShowByDlg(id))
            _dicDlg[id].Hide();
    }

    /// <summary>Closes a tip, with its animation if it has one.</summary>
    public void HideTip(UITipId id)
    {
        if (IsShowByTip(id))
            _dicTip[id].Hide();
    }

    /// <summary>Has a dialog that is open fill itself anew, as if it had just been shown with the same value.</summary>
    public void Reopen(UIDlgId id) => _dicDlg.GetValueOrDefault(id)?.Reopen();

    /// <summary>Has a tip that is open fill itself anew.</summary>
    public void Reopen(UITipId id) => _dicTip.GetValueOrDefault(id)?.Reopen();

    /// <summary>Whether that window is shown.</summary>
    public bool IsShowByWindow(UIWindowID id) => _dicWindow.GetValueOrDefault(id) is { IsActive: true };

    public bool IsShowByDlg(UIDlgId id) => _dicDlg.GetValueOrDefault(id) is { IsActive: true };

    /// <summary>Whether that tip is shown.</summary>
    public bool IsShowByTip(UITipId id) => _dicTip.GetValueOrDefault(id) is { IsActive: true };

    /// <summary>Whether any dialog is shown.</summary>
    public bool IsAnyDlgShown => uiDlgs.Any(screen => screen.IsActive);

    /// <summary>Whether any tip is shown.</summary>
    public bool IsAnyTipShown => uiTips.Any(screen => screen.IsActive);

    /// <summary>Shows one window in place of all others.</summary>
    public void ChangeWindow(UIWindowID id)
    {
        if (id is not (UIWindowID.None or UIWindowID.Explore))
            Find(id);
        foreach (var window in uiWindows)
            if (window.window == id)
                window.Show();
            else
                window.Hide();
    }

    /// <summary>Hides every dialog and tip at once, without the closing animation.</summary>
    public void HideAllDlgAndTip()
    {
        foreach (var screen in uiDlgs.ToArray())
            screen.Object.Hide();
        // Only a new sign-in ends the tip of a lost session.
        foreach (var screen in uiTips.Where(screen => screen.tip != UITipId.ReLogIn).ToArray())
            screen.Object.Hide();
    }

    /// <summary>
    /// Names the window with its page, the dialog and the tip that are shown, as in "Main(Level)-Task-".
    /// </summary>
    public string ReturnWindowsShowInfo()
    {
        var window = First(_dicWindow);
        if (window == nameof(UIWindowID.Main))
            window += $"({MenuBar.GetCurMenuType})";
        return $"{window}-{First(_dicDlg)}-{First(_dicTip)}";

        static string First<TId, TScreen>(Dictionary<TId, TScreen> screens)
            where TId : struct, Enum
            where TScreen : Component =>
            screens
                .Where(screen => screen.Value.IsActive)
                .Select(screen => screen.Key)
                .Order()
                .Select(id => id.ToString())
                .FirstOrDefault("");
    }

    NewUIWindow Find(UIWindowID id) => Find(id, _dicWindow, windows, screen => screen.window = id);

    NewUIDlg Find(UIDlgId id) => Find(id, _dicDlg, dialogs, screen => screen.dlg = id);

    NewUITip Find(UITipId id) => Find(id, _dicTip, tips, screen => screen.tip = id);

    TScreen Find<TId, TScreen>(TId id, Dictionary<TId, TScreen> known, Element layer, Action<TScreen> name)
        where TId : struct, Enum
        where TScreen : AbstractUIWindow, new()
    {
        if (known.TryGetValue(id, out var screen))
            return screen;
        var type = ClassOf(id);
        var element = Ui.Current.Layouts.Make(type.Name, layer);
        places[element] = Entry(id).Layer * 1000 + Convert.ToInt32(id);
        element.SiblingIndex = layer.Children.Count(other =>
            other != element && places[(Element)other] < places[element]
        );
        if (id is UITipId && Entry(id).Layer > Entry(UITipId.ForceGuide).Layer)
            element.Order = AboveGuided;
        screen = element.Add<TScreen>();
        known[id] = screen;
        name(screen);
        return screen;
    }

    /// <summary>The class behind a screen's id, which is also the name of its layout.</summary>
    public static Type ClassOf<TId>(TId id)
        where TId : struct, Enum =>
        Ui.Current.Layouts.Script(Entry(id).Name!)
        ?? throw new InvalidOperationException($"{typeof(TId).Name}.{id} has no class {Entry(id).Name}");

    static ScreenAttribute Entry<TId>(TId id)
        where TId : struct, Enum
    {
        var member = id.ToString();
        var ending = id switch
        {
            UIDlgId => "Dlg",
            UITipId => "Tip",
            _ => "",
        };
        var entry = typeof(TId).GetField(member)?.GetCustomAttribute<ScreenAttribute>();
        return new(entry?.Name ?? (member.EndsWith(ending) ? member : member + ending), entry?.Layer ?? 0);
    }
}
