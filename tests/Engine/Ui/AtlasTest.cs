using System.Numerics;
using Engine;

namespace Tests;

public class AtlasTest
{
    const int Size = Atlas.PageSize;

    // Its pages lie in memory, and begin full of what an earlier screen has left there.
    sealed class UsedPages : IScreen
    {
        const uint Old = 0xFFFF00FF;

        public List<uint[]> Pages { get; } = [];

        public int NewPage(int size)
        {
            Pages.Add(new uint[size * size]);
            Array.Fill(Pages[^1], Old);
            return Pages.Count - 1;
        }

        public unsafe void Upload(int texture, int x, int y, int width, int height, IntPtr pixels)
        {
            for (var row = 0; row < height; row++)
                new Span<uint>((uint*)pixels + row * width, width).CopyTo(Pages[texture].AsSpan((y + row) * Size + x));
        }

        public void DropPage(int texture) { }

        public void Draw(ReadOnlySpan<Corner> corners, ReadOnlySpan<int> textures, Vector2 size) { }
    }

    [Fact]
    public void Pictures_painted_on_all_cores_are_those_painted_one_by_one()
    {
        Assert.True(Paint(atOnce: true).SequenceEqual(Paint(atOnce: false)));

        static uint[] Paint(bool atOnce)
        {
            using var world = World.Start();
            var ui = Ui.Start(Device.ContentFolder);
            var screen = new UsedPages();
            ui.Canvas.Open(screen);
            ui.Canvas.Atlas!.Unhurried = true;
            ui.Canvas.Box(x: 0, y: 0, width: 1, height: 1, Tint.White); // an empty atlas always paints at once
            ui.Canvas.Atlas.BeginFrame(atOnce);
            // Sizes of one picture follow each other, so that several threads work with its shapes at the same time.
            foreach (var name in ui.Pictures.Names.Where((_, index) => index % 8 == 0))
                for (var width = 30; width < 34; width++)
                    ui.Canvas.Picture(name, x: 0, y: 0, width, height: 30, Tint.White);
            ui.Canvas.End();
            return Assert.Single(screen.Pages);
        }
    }

    [Fact]
    public void A_frame_without_time_still_paints_a_plate_and_lets_only_its_other_states_wait()
    {
        using var world = World.Start();
        var ui = Ui.Start(Device.ContentFolder);
        ui.Canvas.Open(new UsedPages());
        var atlas = ui.Canvas.Atlas!;
        ui.Canvas.Box(x: 0, y: 0, width: 1, height: 1, Tint.White);
        atlas.BeginFrame(atOnce: false);
        atlas.Paint(new Atlas.Key("slow", 1, 1), width: 1, height: 1, left: 0, top: 0, _ => Thread.Sleep(10));
        var plate = Skin.Parse("button amber", ui.Palette, out _)!;
        var before = atlas.Count;

        int PaintedAfter(WidgetState state)
        {
            ui.Canvas.Skin(plate, x: 0, y: 0, width: 200, height: 84, state);
            return atlas.Count - before;
        }

        Assert.Equal(1, PaintedAfter(WidgetState.Pressed));
        Assert.Equal(1, PaintedAfter(WidgetState.Normal)); // it was the normal one that was painted
        atlas.BeginFrame(atOnce: false);
        Assert.Equal(2, PaintedAfter(WidgetState.Pressed));
    }

    [Fact]
    public void On_a_used_page_a_picture_is_whole_and_has_two_clear_pixels_all_round()
    {
        var screen = new UsedPages();
        var atlas = new Atlas(screen);
        var patches = Enumerable
            .Range(0, 60)
            .Select(n => atlas.Paint(new Atlas.Key($"{n}", 0, 0), 90 + n, 5 + n % 7, left: 0, top: 0, White))
            .ToList();
        foreach (var (_, _, left, top, width, height, _, _) in patches)
            for (var y = (int)top - 2; y < top + height + 2; y++)
            for (var x = (int)left - 2; x < left + width + 2; x++)
            {
                var isInside = x >= left && x < left + width && y >= top && y < top + height;
                Assert.Equal(isInside ? uint.MaxValue : 0, screen.Pages[0][y * Size + x]);
            }

        static void White(SkiaSharp.SKCanvas canvas) => canvas.Clear(SkiaSharp.SKColors.White);
    }
}
