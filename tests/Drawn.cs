using Engine;
using Game;
using Tables;

namespace Tests;

// Pictures for those who want to look, beside the tests in the folder "drawn":
// DRAW=run:Choice,char:*,Tip.Award WIDTH=1080 LANGUAGE=Korean dotnet test --filter Draws_what_is_asked_for
static class Drawn
{
    static readonly string folder = Directory.CreateDirectory(Path.Combine(AppContext.BaseDirectory, "drawn")).FullName;

    // Out of all that a group can show.
    public static string[] Asked(IEnumerable<string> names, string group = "")
    {
        var asked = (Environment.GetEnvironmentVariable("DRAW") ?? "").Split(',');
        return [.. names.Where(name => asked.Contains(group + name) || asked.Contains(group + "*"))];
    }

    // The screen as it is now; returns the file.
    public static string Save(string name, int? width = null, int? height = null)
    {
        var file = Path.Combine(folder, name + ".png");
        var wide = width ?? int.Parse(Environment.GetEnvironmentVariable("WIDTH") ?? "750");
        Snapshot.Save(Ui.Current, file, wide, height ?? wide * 1334 / 750);
        return file;
    }

    public static void Speak()
    {
        if (Environment.GetEnvironmentVariable("LANGUAGE") is { } language && Enum.TryParse<Enums.LanguageType>(language, out var type))
            LanguageMgr.Instance.SetLanguageByPlayer((int)type);
    }
}
