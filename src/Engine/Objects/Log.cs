namespace Engine;

/// <summary>One line of the log.</summary>
public readonly record struct LogLine(bool IsError, string Text);

/// <summary>What went wrong or is worth knowing. A test reads it and fails on an unexpected error.</summary>
public sealed class Log
{
    const int Kept = 2000;
    readonly List<LogLine> lines = [];
    readonly HashSet<string> said = [];

    /// <summary>Hears every error, and while <see cref="IsDebug"/> every other line too.</summary>
    public Action<LogLine>? Written { get; set; }

    /// <summary>Whether the lines that only a developer wants are passed on.</summary>
    public bool IsDebug { get; set; } = true;

    /// <summary>A copy of the newest lines, oldest first.</summary>
    public IReadOnlyList<LogLine> Lines
    {
        get
        {
            lock (lines)
                return [.. lines];
        }
    }

    /// <summary>The texts of the errors among those lines.</summary>
    public IEnumerable<string> Errors => Lines.Where(line => line.IsError).Select(line => line.Text);

    /// <summary>Notes something that only a developer wants to know.</summary>
    public void Info(string text) => Write(new(IsError: false, text));

    /// <summary>Notes a fault.</summary>
    public void Error(string text) => Write(new(IsError: true, text));

    /// <summary>Notes an exception and where it was caught.</summary>
    public void Error(string where, Exception problem) => Error($"{where}: {problem}");

    /// <summary>
    /// Notes a line only the first time, for what would repeat in every frame: a missing picture, clip or template.
    /// </summary>
    public void Once(string text)
    {
        lock (lines)
            if (!said.Add(text))
                return;
        Info(text);
    }

    /// <summary>Forgets all lines.</summary>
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
