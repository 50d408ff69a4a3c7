namespace Tests;

// For what only a window can show. Left out, with a word, where none can be opened.
public sealed class WindowFactAttribute : FactAttribute
{
    public WindowFactAttribute()
    {
        if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is not { Length: > 0 })
            Skip = "needs a display";
    }
}

// One window at a time.
[CollectionDefinition("window", DisableParallelization = true)]
public sealed class WindowCollection;
