using System.Numerics;
using Engine;

namespace Tests;

// A small game whose layouts are written in the test itself; pictures and colours are the real ones.
sealed class TestScreen : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("screen").FullName;

    public World World { get; } = World.Start();
    public Ui Ui { get; }

    public TestScreen(params (string Name, string Xml)[] layouts)
    {
        Directory.CreateSymbolicLink(
            Path.Combine(folder, "pictures"),
            Path.Combine(AppContext.BaseDirectory, "content", "pictures")
        );
        Directory.CreateDirectory(Path.Combine(folder, "screens"));
        foreach (var (name, xml) in layouts)
            File.WriteAllText(Path.Combine(folder, "screens", name + ".xml"), xml);
        Ui = Engine.Ui.Start(folder, typeof(TestScreen).Assembly);
    }

    public Element Show(string name)
    {
        var made = Ui.Layouts.Make(name, shown: true);
        World.Step(1 / 60f);
        return made;
    }

    // Left, top, width and height on the 750 x 1334 screen.
    public (float X, float Y, float Width, float Height) BoxOf(string name)
    {
        var element = Ui.Root.FindShown(name)!;
        var corner = element.ToScreen(new(element.Box.Min.X, element.Box.Max.Y));
        return (corner.X + 375, 667 - corner.Y, element.Width, element.Height);
    }

    public void Press(Vector2 at)
    {
        Ui.Press(at);
        World.Step(1 / 60f);
    }

    public void Drag(Vector2 to)
    {
        Ui.MoveTo(to);
        World.Step(1 / 60f);
    }

    public void Release(Vector2 at)
    {
        Ui.Release(at);
        World.Step(1 / 60f);
    }

    public void Dispose()
    {
        World.Dispose();
        Directory.Delete(folder, true);
    }
}
