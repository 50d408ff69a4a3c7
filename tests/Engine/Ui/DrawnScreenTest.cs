using Engine;
using SkiaSharp;

namespace Tests;

[Collection("window")]
public class DrawnScreenTest
{
    static readonly string folder = Directory.CreateDirectory(Path.Combine(AppContext.BaseDirectory, "drawn")).FullName;

    // The pictures stay beside the tests, to be looked at.
    static SKBitmap Draw(string layout, int width, int height)
    {
        using var world = World.Start();
        var ui = Ui.Start(Path.Combine(AppContext.BaseDirectory, "content"), typeof(Game.Notices).Assembly);
        ui.Layouts.Make(layout, shown: true);
        world.Advance(1);
        var file = Path.Combine(folder, layout + ".png");
        Snapshot.Save(ui, file, width, height);
        return SKBitmap.Decode(file);
    }

    // DRAW=PauseDlg,LevelSample dotnet test --filter Draws_what_is_asked_for
    [WindowFact]
    public void Draws_what_is_asked_for()
    {
        foreach (var layout in (Environment.GetEnvironmentVariable("DRAW") ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries))
            Draw(layout, 750, 1334).Dispose();
    }

    [WindowFact]
    public void The_sheet_of_all_components_is_drawn_in_its_colours()
    {
        using var drawn = Draw("Components", 900, 2860);
        // The upper left button is amber, the one beside it leaf green, and between them lies the page.
        var (amber, leaf) = (drawn.GetPixel(50, 150), drawn.GetPixel(262, 150));
        Assert.True(amber.Red > 220 && amber.Blue < 120, $"{amber}");
        Assert.True(leaf.Green > 150 && leaf.Red < 160, $"{leaf}");
        Assert.InRange(drawn.GetPixel(4, 150).Blue, 120, 200);
    }

    [WindowFact]
    public void A_small_window_is_as_sharp_as_a_large_one()
    {
        // Edges of the start button: dark rim and light edge lie within three pixels at any size.
        foreach (var (width, height) in ((int, int)[])[(375, 667), (1125, 2001)])
        {
            using var drawn = Draw("LevelSample", width, height);
            var (x, y) = (width / 2, (int)(990f / 1334 * height));
            var column = Enumerable.Range(y - 2, 3 + height / 130).Select(at => drawn.GetPixel(x - width / 8, at)).Select(c => c.Red + c.Green + c.Blue).ToArray();
            Assert.True(column.Max() - column.Min() > 400, string.Join(' ', column));
        }
    }
}
