using Engine;

namespace Game;

/// <summary>What a sheet stands in for.</summary>
public enum SheetKind
{
    Ad,
    Purchase,
}

/// <summary>How the player has closed a sheet.</summary>
public enum SheetAnswer
{
    Done,
    Cancelled,
}

/// <summary>
/// A window that on a phone the system would put over the game. Here the game draws it, and nothing is charged.
/// </summary>
public sealed class SystemSheet(SheetKind kind, string product, Action<SheetAnswer> answered)
{
    /// <summary>What this sheet stands in for.</summary>
    public SheetKind Kind => kind;

    /// <summary>What is bought: "iap_" and the pay id.</summary>
    public string Product => product;

    internal Action<SheetAnswer> Answered => answered;

    /// <summary>Closes the sheet with this answer. Only the first answer counts.</summary>
    public void Answer(SheetAnswer answer) => SystemSheets.Instance.Close(this, answer);
}

/// <summary>The sheets that wait for the player, one after another. The game stands still under them.</summary>
public sealed class SystemSheets : Single<SystemSheets>
{
    readonly Queue<SystemSheet> open = new();

    /// <summary>The answer that every sheet gets at once where nobody can press. The window sets it to null.</summary>
    public SheetAnswer? Automatic { get; set; } = SheetAnswer.Done;

    /// <summary>The sheet that is on the screen; null for none.</summary>
    public SystemSheet? Current => open.TryPeek(out var sheet) ? sheet : null;

    /// <summary>Raised when a sheet has come or gone.</summary>
    public readonly Signal Changed = new();

    /// <summary>Queues a sheet. The answer comes at least a frame later.</summary>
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
