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
        public List<Corner> Drawn { get; } = [];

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

        public void Draw(ReadOnlySpan<Corner> corners, ReadOnlySpan<int> textures, Vector2 size) =>
            Drawn.AddRange(corners);
    }

    // Only counts its pages.
    sealed class CountedPages : IScreen
    {
        int made;

        public int Count { get; private set; }

        public int NewPage(int size)
        {
            Count++;
            return made++;
        }

        public void DropPage(int texture) => Count--;

        public void Upload(int texture, int x, int y, int width, int height, IntPtr pixels) { }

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
        foreach (var (_, _, left, top, width, height, _, _, _) in patches)
            for (var y = (int)top - 2; y < top + height + 2; y++)
            for (var x = (int)left - 2; x < left + width + 2; x++)
            {
                var isInside = x >= left && x < left + width && y >= top && y < top + height;
                Assert.Equal(isInside ? uint.MaxValue : 0, screen.Pages[0][y * Size + x]);
            }

        static void White(SkiaSharp.SKCanvas canvas) => canvas.Clear(SkiaSharp.SKColors.White);
    }

    [Fact]
    public void What_a_screen_shows_is_painted_once_however_many_pages_that_takes()
    {
        var screen = new CountedPages();
        var atlas = new Atlas(screen);

        Assert.Equal((12, 12), (Painted("first"), screen.Count));
        // The next screen takes the place of the one before it.
        atlas.BeginFrame(atOnce: false);
        Assert.Equal((12, 12), (Painted("second"), screen.Count));

        int Painted(string name)
        {
            var count = 0;
            for (var frame = 0; frame < 4; frame++)
            {
                atlas.BeginFrame(atOnce: false);
                for (var n = 0; n < 12; n++)
                    count += Show(atlas, name + n, size: 1500);
            }
            return count;
        }
    }

    [Fact]
    public void Pages_of_which_only_a_letter_is_still_shown_do_not_add_up()
    {
        var screen = new CountedPages();
        var atlas = new Atlas(screen);
        for (var opened = 0; opened < 40; opened++)
        {
            atlas.BeginFrame(atOnce: true);
            for (var letter = 0; letter <= opened; letter++)
                Show(atlas, $"letter {letter}", size: 10);
            Show(atlas, $"ground {opened}", size: 2000);
            atlas.Finish();
        }

        Assert.InRange(screen.Count, 1, 17);
    }

    // How many pictures had to be painted for it.
    static int Show(Atlas atlas, string name, int size)
    {
        var key = new Atlas.Key(name, size, size);
        if (atlas.Find(key, out _))
            return 0;
        atlas.Paint(key, size, size, left: 0, top: 0, _ => { });
        return 1;
    }

    [Fact]
    public void A_ground_that_is_longer_than_a_page_fills_its_window_down_to_the_last_row()
    {
        using var test = new TestScreen(("Home", """<Picture sprite="evening" at="fill"/>"""));
        var screen = new UsedPages();
        test.Ui.Canvas.Open(screen);
        test.Show("Home");
        test.Ui.Draw(1440, 2561);

        var foot = screen.Drawn.MaxBy(corner => corner.Place.Y);
        Assert.InRange(foot.Place.Y, 2561, 2570);
    }
}
