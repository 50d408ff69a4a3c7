using System.Drawing;
using Engine;

namespace Game;

/// <summary>A developer's camera, for pictures of the running game. It needs the window; no scene places it.</summary>
public sealed class Screenshot : Component
{
    /// <summary>The file that was written last.</summary>
    public string mPath1 = "";

    /// <summary>How many captures of the screen were made.</summary>
    public int index;

    /// <summary>Saves all that the window shows as a PNG file.</summary>
    public void CaptureScreen(string fileName)
    {
        mPath1 = fileName;
        File.WriteAllBytes(mPath1, WindowCapture.OfAll());
        index++;
    }

    /// <summary>
    /// Saves one view of the world, without the screens, into the data folder. Returns the PNG file's bytes.
    /// </summary>
    /// <param name="rect">The size of the picture in pixels, at most that of the window.</param>
    public byte[] CaptureCamera(WorldView camera, Size rect)
    {
        var picture = WindowCapture.Of(camera, rect.Width, rect.Height);
        mPath1 = Device.Instance.FileOf("Screenshot.png") ?? "Screenshot.png";
        File.WriteAllBytes(mPath1, picture);
        World.Log.Info($"截屏了一张照片: {mPath1}");
        return picture;
    }
}

/// <summary>The place for tools that make assets. All of ours are written by hand, so it is empty.</summary>
public sealed class GenerateAssets;
