using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>Ends a start that cannot even open the window, with a sentence that the player gets to see.</summary>
static class Obstacle
{
    const uint ErrorIcon = 0x10;

    [DllImport("user32", CharSet = CharSet.Unicode)]
    static extern int MessageBoxW(nint owner, string text, string caption, uint kind);

    /// <summary>Tells it on the console, on Windows also in a box: a double click opens no console there.</summary>
    public static void Report(string sentence)
    {
        Console.Error.WriteLine(sentence);
        if (OperatingSystem.IsWindows())
            MessageBoxW(0, sentence, "Arena Run", ErrorIcon);
        Environment.Exit(1);
    }
}
