using System.Security.Cryptography;
using Engine;
using SkiaSharp;
using Tables;

namespace Tests;

public class ScreenContentTest
{
    static readonly string content = Device.ContentFolder;

    static byte[] Paint(Pictures pictures, string name)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(40, 40));
        using var canvas = new SKCanvas(bitmap);
        pictures.Draw(new Brush(canvas, pictures.Palette), name, new(4, 4, 36, 36));
        return bitmap.Bytes;
    }

    // A misspelt shape, ramp or stroke would only show as a grey square on some screen.
    [Fact]
    public void Every_picture_can_be_drawn_and_shows_something()
    {
        var problems = new List<string>();
        var pictures = new Pictures(
            Path.Combine(content, "pictures"),
            new(Path.Combine(content, "pictures", "colours.txt"), problems.Add),
            problems.Add
        );
        foreach (var name in pictures.Names)
            if (Paint(pictures, name).All(b => b == 0))
                problems.Add($"{name} is empty");
        Assert.Empty(problems);
    }

    [Fact]
    public void Every_picture_that_a_table_names_exists()
    {
        var pictures = new Pictures(
            Path.Combine(content, "pictures"),
            new(Path.Combine(content, "pictures", "colours.txt"), Assert.Fail),
            Assert.Fail
        );
        var missing =
            from file in Directory.EnumerateFiles(Path.Combine(content, "tables"), "*.tsv")
            from line in File.ReadLines(file)
            where !line.StartsWith('#')
            from cell in line.Split('\t')
            where cell.StartsWith("UI_") && !Pictures.IsNone(cell) && !pictures.Has(cell)
            select $"{Path.GetFileName(file)}: {cell}";
        Assert.Empty(missing.Distinct());
    }

    // Six designs of one slot side by side in the bag must not look alike.
    [Fact]
    public void No_two_designs_share_a_picture()
    {
        var pictures = new Pictures(
            Path.Combine(content, "pictures"),
            new(Path.Combine(content, "pictures", "colours.txt"), Assert.Fail),
            Assert.Fail
        );
        // A weapon that comes with gear has the picture of its piece.
        var weapons = Shipped.Tables._weaponSkillConfig.lists;
        var alike = pictures
            .Names.Where(name => name.StartsWith("UI_Eq_") || name.StartsWith("UI_Skill_"))
            .Except(weapons.Where(row => row is { level: 1, exclusivesTab: 1 }).Select(row => row.spriteName))
            .GroupBy(name => Convert.ToHexString(SHA256.HashData(Paint(pictures, name))))
            .Where(same => same.Count() > 1);
        Assert.Empty(alike.Select(same => string.Join(" = ", same)));
    }

    [Fact]
    public void Every_layout_agrees_with_its_class()
    {
        using var world = World.Start();
        var ui = Ui.Start(content, typeof(Game.Notices).Assembly);
        foreach (var name in ui.Layouts.Names)
            ui.Layouts.Make(name).Destroy();
        Assert.True(ui.Layouts.Faults.Count == 0, string.Join("\n", ui.Layouts.Faults));
    }
}
