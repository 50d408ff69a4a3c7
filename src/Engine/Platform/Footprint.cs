using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Keeps the process small. The game runs the same without it.</summary>
public static class Footprint
{
    const int TrimThreshold = -1;
    const int MmapThreshold = -3;
    const int ArenaMax = -8;

    static readonly bool hasGnuHeap = OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libc.so.6", out _);

    /// <summary>
    /// Call first of all. Left alone, the C library keeps the room of every large picture that was freed, and yet
    /// returns and fetches its last small pages for each figure that is drawn in software.
    /// </summary>
    public static void Tune()
    {
        if (!hasGnuHeap)
            return;
        mallopt(MmapThreshold, 1 << 20);
        mallopt(TrimThreshold, 8 << 20);
        // Nor should each of the many threads keep a heap of its own.
        mallopt(ArenaMax, 2);
    }

    /// <summary>Gives back to the system what is no longer used. Takes some hundredths of a second.</summary>
    public static void Tidy()
    {
        // Moving objects together needs room of its own for a moment.
        if (hasGnuHeap)
            malloc_trim(0);
        GC.Collect(2, GCCollectionMode.Aggressive, blocking: true, compacting: true);
    }

    [DllImport("libc.so.6")]
    static extern int mallopt(int parameter, int value);

    [DllImport("libc.so.6")]
    static extern int malloc_trim(nuint spare);
}
