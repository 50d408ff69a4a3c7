using System.Runtime.InteropServices;

namespace Engine;

/// <summary>What the window library does not pass on from the graphics driver.</summary>
internal static unsafe class Driver
{
    // Only Linux draws in software where there is no graphics device; elsewhere the hint is not missed.
    static readonly delegate* unmanaged<void> flush = (delegate* unmanaged<void>)(
        OperatingSystem.IsLinux()
        && NativeLibrary.TryLoad("libGL.so.1", out var library)
        && NativeLibrary.TryGetExport(library, "glFlush", out var address)
            ? address
            : 0
    );

    /// <summary>
    /// Lets the driver paint what it has got, and does not wait for it. Left alone it begins only at the frame's end.
    /// </summary>
    public static void Begin()
    {
        if (flush != null)
            flush();
    }
}
