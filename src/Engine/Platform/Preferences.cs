using System.Text;

namespace Engine;

/// <summary>What the game remembers on this device: names with a text or a whole number each, in one file.</summary>
public sealed class Preferences : Single<Preferences>
{
    /// <summary>The name of the file in the player's data folder.</summary>
    public const string FileName = "preferences.json";
    const double Patience = 30; // seconds until a change is written without being asked

    readonly Log log = World.Current.Log;
    readonly string? path;
    readonly SortedDictionary<string, string> values = new(StringComparer.Ordinal);
    readonly Lock gate = new();
    string written;
    string? waiting;
    Task writer = Task.CompletedTask;
    bool changed;
    double changedAt;

    public Preferences()
    {
        path = Device.Instance.FileOf(FileName);
        foreach (var (key, value) in Device.Instance.Read(FileName, Open) ?? [])
            values[key] = value;
        written = Json.Write(values);
        World.Current.On(Phase.Save, SaveInTime);
    }

    static List<(string, string)> Open(byte[] bytes) =>
        [.. Json.Parse(Encoding.UTF8.GetString(bytes)).Members.Select(m => (m.Key, m.Value.Text))];

    /// <summary>The text of that name, or null when there is none.</summary>
    public string? Text(string name) => values.GetValueOrDefault(name);

    /// <summary>The whole number of that name, or null when there is none.</summary>
    public int? Int(string name) => int.TryParse(Text(name), NumberText.Plain, out int number) ? number : null;

    /// <summary>
    /// Remembers a whole number. It reaches the file at the next <see cref="Save"/>, or by itself within half a minute.
    /// </summary>
    public void Set(string name, int value) => Set(name, value.ToString(NumberText.Plain));

    /// <summary>
    /// Remembers a text. It reaches the file at the next <see cref="Save"/>, or by itself within half a minute.
    /// </summary>
    public void Set(string name, string value)
    {
        if (values.TryGetValue(name, out var old) && old == value)
            return;
        values[name] = value;
        Change();
    }

    /// <summary>Forgets one name.</summary>
    public void Remove(string name)
    {
        if (values.Remove(name))
            Change();
    }

    /// <summary>Forgets everything.</summary>
    public void Clear()
    {
        values.Clear();
        Change();
    }

    void Change()
    {
        if (!changed)
            changedAt = World.Current.Clock.RealTime;
        changed = true;
    }

    void SaveInTime()
    {
        if (changed && World.Current.Clock.RealTime - changedAt >= Patience)
            Save();
    }

    /// <summary>Hands the state to a worker; of several that wait only the newest is written.</summary>
    public void Save()
    {
        if (!changed)
            return;
        changed = false;
        string text = Json.Write(values);
        if (path == null || text == written)
            return;
        written = text;
        lock (gate)
        {
            bool working = waiting != null;
            waiting = text;
            if (!working)
                writer = writer.ContinueWith(_ => Write(), TaskScheduler.Default);
        }
    }

    void Write()
    {
        string text;
        lock (gate)
        {
            text = waiting!;
            waiting = null;
        }
        try
        {
            SafeFile.Write(path!, Encoding.UTF8.GetBytes(text));
        }
        catch (Exception problem) when (SafeFile.IsDiskFault(problem))
        {
            log.Error("preferences", problem);
        }
    }

    /// <summary>Saves and waits until the file is written, before the process ends.</summary>
    public void Close()
    {
        Save();
        writer.Wait(TimeSpan.FromSeconds(5));
    }
}
