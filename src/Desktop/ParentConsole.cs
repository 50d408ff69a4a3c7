using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>On Windows the program has no console of its own: started from one, it writes there.</summary>
static class ParentConsole
{
    const int OfParentProcess = -1;

    /// <summary>Joins the console that the program was started from, if there is one. Only Windows needs it.</summary>
    public static void Attach()
    {
        if (OperatingSystem.IsWindows())
            AttachConsole(OfParentProcess);
    }

    [DllImport("kernel32")]
    static extern bool AttachConsole(int process);
}
