using Engine;
using Game;
using SkiaSharp;
using Tables;

namespace Tests;

// Pictures for those who want to look, beside the tests in the folder "drawn":
// DRAW=run:Choice,char:*,Tip.Award WIDTH=1080 LANGUAGE=Korean dotnet test --filter Draws_what_is_asked_for
static class Drawn
{
    public static readonly string Folder = Directory
        .CreateDirectory(Path.Combine(AppContext.BaseDirectory, "drawn"))
        .FullName;

    // Who looks at the same screens without drawing them: in one language, and told the name of each.
    [ThreadStatic]
    static (Enums.LanguageType Language, Action<string> See)? visitor;

    /// <summary>Plays what draws pictures, lets somebody look at every screen instead, and draws nothing.</summary>
    public static void Visit(Enums.LanguageType language, Action<string> see, Action pictures)
    {
        visitor = (language, see);
        try
        {
            pictures();
        }
        finally
        {
            visitor = null;
        }
    }

    // Out of all that a group can show; its first one where nothing is asked for, so that each group is seen to draw.
    public static string[] Asked(IEnumerable<string> names, string group = "")
    {
        if (visitor != null)
            return [.. names];
        if (Environment.GetEnvironmentVariable("DRAW") is not { Length: > 0 } draw)
            return [names.First()];
        var asked = draw.Split(',');
        return [.. names.Where(name => asked.Contains(group + name) || asked.Contains(group + "*"))];
    }

    // The screen as it is now; returns the file.
    public static string Save(string name, int? width = null, int? height = null)
    {
        if (visitor is { } visits)
        {
            visits.See(name);
            return "";
        }
        var file = Path.Combine(Folder, name + ".png");
        var wide = width ?? int.Parse(Environment.GetEnvironmentVariable("WIDTH") ?? "750");
        Snapshot.Save(Ui.Current, file, wide, height ?? wide * 1334 / 750);
        using var picture = SKBitmap.Decode(file);
        Assert.True(picture.Pixels.Distinct().Take(200).Count() == 200, $"{name} is as good as empty");
        return file;
    }

    public static void Speak()
    {
        var type = visitor?.Language ?? default;
        if (visitor == null && !Enum.TryParse(Environment.GetEnvironmentVariable("LANGUAGE"), out type))
            return;
        LanguageMgr.Instance.SetLanguageByPlayer((int)type);
        WindowNodeControl.Instance.RefreshMailInfo();
    }
}
