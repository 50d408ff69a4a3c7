using Engine;
using SkiaSharp;

namespace Tests;

[Collection("window")]
public class DrawnScreenTest
{
    static SKBitmap Draw(string layout, int width, int height)
    {
        using var world = World.Start();
        var ui = Ui.Start(Device.ContentFolder, typeof(Game.Notices).Assembly);
        ui.Layouts.Make(layout, shown: true);
        world.Advance(1);
        return SKBitmap.Decode(Drawn.Save(layout, width, height));
    }

    // Any layout by its name: "PauseDlg".
    [WindowFact]
    public void Draws_what_is_asked_for()
    {
        var layouts = Directory.EnumerateFiles(
            Path.Combine(Device.ContentFolder, "screens"),
            "*.xml",
            SearchOption.AllDirectories
        );
        foreach (
            var layout in Drawn.Asked(
                layouts.Select(file => Path.GetFileNameWithoutExtension(file)).OrderBy(name => name != "Components")
            )
        )
            Draw(layout, width: 750, height: 1334).Dispose();
    }

    [WindowFact]
    public void The_sheet_of_all_components_is_drawn_in_its_colours()
    {
        using var drawn = Draw("Components", width: 900, height: 2260);
        // The upper left button is amber, the one beside it leaf green, and between them lies the page.
        var amber = drawn.GetPixel(50, 150);
        var leaf = drawn.GetPixel(262, 150);
        Assert.True(amber.Red > 220 && amber.Blue < 120, $"{amber}");
        Assert.True(leaf.Green > 150 && leaf.Red < 160, $"{leaf}");
        Assert.InRange(drawn.GetPixel(4, 150).Blue, 120, 200);
    }

    [WindowFact]
    public void A_small_window_is_as_sharp_as_a_large_one()
    {
        // The upper edge of the button that goes on: dark rim and light edge lie within three pixels at any size.
        foreach (var (width, height) in ((int, int)[])[(375, 667), (1125, 2001)])
        {
            using var drawn = Draw("PauseDlg", width, height);
            var (x, y) = (width / 2, (int)(943f / 1334 * height));
            var column = Enumerable
                .Range(y - 2, 3 + height / 130)
                .Select(at => drawn.GetPixel(x - width / 8, at))
                .Select(c => c.Red + c.Green + c.Blue)
                .ToArray();
            Assert.True(column.Max() - column.Min() > 400, string.Join(' ', column));
        }
    }
}
