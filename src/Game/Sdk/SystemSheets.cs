using Engine;

namespace Game;

public enum SheetKind
{
    Ad,
    Purchase,
}

public enum SheetAnswer
{
    Done,
    Cancelled,
    Failed,
}

// A window that on a phone the system would put over the game. Here the game draws it, and nothing is charged.
public sealed class SystemSheet(SheetKind kind, string product, Action<SheetAnswer> answered)
{
    public SheetKind Kind => kind;

    // What is bought: "iap_" and the pay id.
    public string Product => product;

    internal Action<SheetAnswer> Answered => answered;

    // Once; whatever is pressed after that does nothing.
    public void Answer(SheetAnswer answer) => SystemSheets.Instance.Close(this, answer);
}

// The sheets that wait for the player, one after another. The game stands still under them.
public sealed class SystemSheets : Single<SystemSheets>
{
    readonly Queue<SystemSheet> open = new();

    // Without a window nobody can press: then this answers. A scene that shows sheets sets it to null.
    public SheetAnswer? Automatic { get; set; } = SheetAnswer.Done;

    public SystemSheet? Current => open.TryPeek(out var sheet) ? sheet : null;
    public readonly Signal Changed = new();

    public void Ask(SheetKind kind, string product, Action<SheetAnswer> answered)
    {
        if (Automatic is { } answer)
        {
            World.Current.Post(() => answered(answer));
            return;
        }
        open.Enqueue(new(kind, product, answered));
        Refresh();
    }

    internal void Close(SystemSheet sheet, SheetAnswer answer)
    {
        if (Current != sheet)
            return;
        open.Dequeue();
        Refresh();
        World.Current.Post(() => sheet.Answered(answer));
    }

    void Refresh()
    {
        World.Current.Clock.Covered = open.Count > 0;
        Changed.Raise();
    }
}
