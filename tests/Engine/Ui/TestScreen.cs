using System.Numerics;
using Engine;

namespace Tests;

/// <summary>
/// A small game whose layouts are written in the test itself; pictures and colours are the real ones.
/// </summary>
sealed class TestScreen : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("screen").FullName;

    /// <summary>The game in which the screens run.</summary>
    public World World { get; } = World.Start();

    /// <summary>Its screen.</summary>
    public Ui Ui { get; }

    /// <summary>Starts a game that has only these layouts.</summary>
    public TestScreen(params (string Name, string Xml)[] layouts)
    {
        // Copied, since not everybody may make links on Windows.
        var pictures = Directory.CreateDirectory(Path.Combine(folder, "pictures")).FullName;
        foreach (var file in Directory.GetFiles(Path.Combine(Device.ContentFolder, "pictures")))
            File.Copy(file, Path.Combine(pictures, Path.GetFileName(file)));
        Directory.CreateDirectory(Path.Combine(folder, "screens"));
        foreach (var (name, xml) in layouts)
            File.WriteAllText(Path.Combine(folder, "screens", name + ".xml"), xml);
        Ui = Engine.Ui.Start(folder, typeof(TestScreen).Assembly);
    }

    /// <summary>Builds a layout and shows it.</summary>
    public Element Show(string name)
    {
        var made = Ui.Layouts.Make(name, shown: true);
        World.Step(1 / 60f);
        return made;
    }

    /// <summary>Where the shown element of that name lies, from the top left corner of the 750 x 1334 screen.</summary>
    public (float X, float Y, float Width, float Height) BoxOf(string name)
    {
        var element = Ui.Root.FindShown(name)!;
        var corner = element.ToScreen(new(element.Box.Min.X, element.Box.Max.Y));
        return (corner.X + 375, 667 - corner.Y, element.Width, element.Height);
    }

    /// <summary>Puts the pointer down, and plays a frame.</summary>
    public void Press(Vector2 at)
    {
        Ui.Press(at);
        World.Step(1 / 60f);
    }

    /// <summary>Moves the pointer, and plays a frame.</summary>
    public void Drag(Vector2 to)
    {
        Ui.MoveTo(to);
        World.Step(1 / 60f);
    }

    /// <summary>Lets the pointer go, and plays a frame.</summary>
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
