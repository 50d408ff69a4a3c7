using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>Draws a screen into a PNG file, on machines with a display.</summary>
public static class Snapshot
{
    // Each closed window unloads OpenGL on Linux, and it cannot be loaded more than some 200 times: so it is held here.
    static Snapshot() => NativeLibrary.TryLoad("libGL.so.1", out _);

    /// <summary>
    /// Draws the screen at this size in pixels and writes the file. It opens a hidden window if there is none.
    /// </summary>
    public static void Save(Ui ui, string file, int width = 1080, int height = 1921)
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        var opened = !Raylib.IsWindowReady();
        if (opened)
        {
            Raylib.SetConfigFlags(ConfigFlags.HiddenWindow);
            Raylib.InitWindow(64, 64, "");
            // An older picture of that name would pass for this one.
            if (!Raylib.IsWindowReady())
                throw new InvalidOperationException("No window could be opened to draw in");
        }
        using (var screen = new RaylibScreen())
        {
            ui.Canvas.Open(screen);
            ui.Canvas.Atlas!.Unhurried = true;
            ui.HasSides = width > height;
            ui.Arrange();
            var target = Raylib.LoadRenderTexture(width, height);
            Draw();
            // The first drawing has told the model pictures their size; now they can be painted, and the screen drawn
            // again.
            var models = ui
                .Root.GetInChildren<ModelPicture>()
                .Select(picture => picture.Seen)
                .OfType<ModelView>()
                .ToList();
            if (models.Count > 0)
            {
                var book = Theatre.Instance.Book;
                using var painter = new WorldPainter(book.Models, book.Sprites) { Patient = true };
                models.ForEach(painter.Draw);
                Draw();
                foreach (var model in models)
                {
                    Raylib.UnloadRenderTexture(model.Target);
                    model.Target = default;
                }
            }
            var image = Raylib.LoadImageFromTexture(target.Texture);
            Raylib.ImageFlipVertical(ref image);
            Raylib.ExportImage(image, file);
            Raylib.UnloadImage(image);
            Raylib.UnloadRenderTexture(target);
            ui.Canvas.Close();

            void Draw()
            {
                Raylib.BeginTextureMode(target);
                Raylib.ClearBackground(Color.Black);
                ui.Draw(width, height);
                Raylib.EndTextureMode();
            }
        }
        if (opened)
            Raylib.CloseWindow();
    }
}
