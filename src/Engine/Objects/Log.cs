namespace Engine;

public readonly record struct LogLine(bool IsError, string Text);

// What went wrong or is worth knowing. A test reads it and fails on an unexpected error.
public sealed class Log
{
    const int Kept = 2000;
    readonly List<LogLine> lines = [];
    readonly HashSet<string> said = [];

    /// <summary>Hears every error, and while <see cref="IsDebug"/> every other line too.</summary>
    public Action<LogLine>? Written { get; set; }

    /// <summary>Whether the lines that only a developer wants are passed on.</summary>
    public bool IsDebug { get; set; } = true;

    public IReadOnlyList<LogLine> Lines
    {
        get
        {
            lock (lines)
                return [.. lines];
        }
    }
    public IEnumerable<string> Errors => Lines.Where(line => line.IsError).Select(line => line.Text);

    public void Info(string text) => Write(new(false, text));

    public void Error(string text) => Write(new(true, text));

    public void Error(string where, Exception problem) => Error($"{where}: {problem}");

    // For what would repeat every frame: a missing picture, clip or template.
    public void Once(string text)
    {
        lock (lines)
            if (!said.Add(text))
                return;
        Info(text);
    }

    public void Clear()
    {
        lock (lines)
            lines.Clear();
    }

    void Write(LogLine line)
    {
        lock (lines)
        {
            if (lines.Count == Kept)
                lines.RemoveRange(0, Kept / 2);
            lines.Add(line);
        }
        if (line.IsError || IsDebug)
            Written?.Invoke(line);
    }
}
