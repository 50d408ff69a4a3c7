/*
 * Renders a battle through the Screenshot component in a hidden window and checks the saved PNG
 * for its size and for a picture that reaches opposite corners.
 */
using Engine;
using Game;
using Raylib_cs;
using SkiaSharp;

namespace Tests;

/// <summary>
/// Tests of one collection do not run side by side, which matters here because the window belongs
/// to the whole process.
/// </summary>
[Collection("window")]
public sealed class ScreenshotTests
{
    [WindowFact]
    public void A_camera_s_picture_shows_the_battle_all_over()
    {
        using var run = TestRun.Start();
        Theatre.Instance.IsClosed = false;
        run.Play(.1);
        var folder = Directory.CreateTempSubdirectory();
        Device.Instance.DataFolder = folder.FullName;
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetConfigFlags(ConfigFlags.HiddenWindow);
        Raylib.InitWindow(200, 300, "");
        try
        {
            new SceneObject("camera").Add<Screenshot>().CaptureCamera(Theatre.Instance.View, new(90, 160));

            using var picture = SKBitmap.Decode(Path.Combine(folder.FullName, "Screenshot.png"));
            Assert.Equal((90, 160), (picture.Width, picture.Height));
            // These are the first and the last pixel. A black one would mean that the view left
            // part of the picture unpainted.
            Assert.DoesNotContain(SKColors.Black, new[] { picture.GetPixel(0, 0), picture.GetPixel(89, 159) });
        }
        finally
        {
            Raylib.CloseWindow();
            folder.Delete(recursive: true);
        }
    }
}
