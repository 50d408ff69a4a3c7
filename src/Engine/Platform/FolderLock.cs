namespace Engine;

/// <summary>Another process of this program holds the data folder.</summary>
public sealed class FolderInUseException(string folder) : IOException($"The game is already running on {folder}.");

/// <summary>Keeps a second game out of a data folder, where each would overwrite the other's files.</summary>
public static class FolderLock
{
    // What Linux, macOS and Windows say about a file that another holds.
    static readonly int[] heldCodes = [11, 35, unchecked((int)0x80070020)];

    /// <summary>Holds the folder until the result is disposed or the process ends, however it ends.</summary>
    public static IDisposable Take(string folder)
    {
        Directory.CreateDirectory(folder);
        try
        {
            return new FileStream(
                Path.Combine(folder, "game.lock"),
                FileMode.OpenOrCreate,
                FileAccess.ReadWrite,
                FileShare.None
            );
        }
        catch (IOException problem) when (heldCodes.Contains(problem.HResult))
        {
            throw new FolderInUseException(folder);
        }
    }
}
