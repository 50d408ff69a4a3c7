namespace Engine;

// Files that are whole at any moment, whenever the power goes: the new one replaces the old in one step, and the old stays beside it.
public static class SafeFile
{
    public static void Write(string path, byte[] bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        string fresh = path + ".new";
        using (var file = new FileStream(fresh, FileMode.Create, FileAccess.Write))
        {
            file.Write(bytes);
            file.Flush(flushToDisk: true);
        }
        if (File.Exists(path))
            File.Replace(fresh, path, Last(path));
        else
            File.Move(fresh, path);
    }

    // Gives the file to 'open', which throws when it is damaged. A damaged one is set aside and the copy before it is tried.
    public static T? Read<T>(string path, Func<byte[], T> open, Action<string> report)
        where T : class
    {
        foreach (string copy in (string[])[path, Last(path)])
        {
            if (!File.Exists(copy))
                continue;
            try
            {
                return open(File.ReadAllBytes(copy));
            }
            catch (Exception problem)
            {
                report($"{copy} cannot be read and was set aside: {problem.Message}");
                try
                {
                    File.Move(copy, copy + ".bad", overwrite: true);
                }
                catch (IOException) { }
            }
        }
        return null;
    }

    static string Last(string path) => path + ".last";
}
