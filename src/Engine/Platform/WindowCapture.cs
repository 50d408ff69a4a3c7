using Raylib_cs;

namespace Engine;

/// <summary>
/// Makes PNG pictures between two frames. It draws on the window's hidden side, which the next frame clears.
/// </summary>
public static class WindowCapture
{
    /// <summary>The battle and the screens over it.</summary>
    public static byte[] OfAll()
    {
        var (width, height) = (Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        var wide = Math.Min(width, height * 9 / 16);
        var high = Math.Min(height, width * 16 / 9);
        return Take(
            width,
            height,
            painter =>
            {
                Theatre.Instance.Draw(painter, (width - wide) / 2, (height - high) / 2, wide, high);
                Ui.Find?.Draw(width, height);
            }
        );
    }

    /// <summary>One view of the world, without any screen, at this size in pixels.</summary>
    public static byte[] Of(WorldView view, int width, int height) =>
        Take(width, height, painter => painter.Draw(view, 0, 0, width, height));

    // Reads so many pixels from the window's upper left corner.
    static byte[] Take(int width, int height, Action<WorldPainter> draw)
    {
        var book = Theatre.Instance.Book;
        using var painter = new WorldPainter(book.Models, book.Sprites);
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Color.Black);
        draw(painter);
        Rlgl.DrawRenderBatchActive();
        var image = Raylib.LoadImageFromScreen();
        Raylib.ImageCrop(ref image, new Rectangle(0, 0, width, height));
        Raylib.ImageFormat(ref image, PixelFormat.UncompressedR8G8B8);
        unsafe
        {
            using var ending = ".png".ToAnsiBuffer();
            int length;
            var file = Raylib.ExportImageToMemory(image, ending.AsPointer(), &length);
            var bytes = new ReadOnlySpan<byte>(file, length).ToArray();
            Raylib.MemFree(file);
            Raylib.UnloadImage(image);
            return bytes;
        }
    }
}
