using Engine;

namespace Tests;

public sealed class AudioTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("sounds").FullName;
    readonly List<string> log = [];

    public void Dispose() => Directory.Delete(folder, true);

    Audio Open(string recipes)
    {
        File.WriteAllText(Path.Combine(folder, "a.txt"), recipes);
        return new Audio(folder, log.Add);
    }

    [Fact]
    public void All_recipes_of_the_game_can_be_read()
    {
        using var audio = new Audio(Path.Combine(AppContext.BaseDirectory, "content/sounds"), log.Add);
        Assert.Empty(log);
        Assert.All(audio.Clips, clip => Assert.InRange(clip.Seconds, .02f, 120));
    }

    [Theory]
    [InlineData("pop ui\n sin f=440\n sni f=440", "a.txt:4: no voice 'sni'")]
    [InlineData("pop ui\n sin f=H4", "a.txt:3: 'H4' starts with no note")]
    [InlineData("pop ui\n sin a=5ms", "a.txt:3: '5ms' is no number")]
    [InlineData("pop ui\n sin color=red", "a.txt:3: no setting 'color'")]
    [InlineData("pop ui\n use plop", "a.txt:3: no recipe 'plop'")]
    [InlineData("pop ui\n use pop", "a.txt:2: 'pop' uses itself")]
    [InlineData("pop iu\n sin", "a.txt:2: no family 'iu'")]
    [InlineData("k inst\nsong s\n +k tune C4 0 0 0\n [A]\n chords C C\n k 1-0-", "a.txt:7: no note '0'")]
    [InlineData("k inst\nsong s\n +k tune C4 0 0 0\n [A]\n chords C Cx", "a.txt:6: no chord 'Cx'")]
    [InlineData(
        "k inst\nsong s\n +k tune C4 0 0 0\n [A]\n chords C C\n k 1 1 1",
        "a.txt:7: 3 bars do not fill a part of 2"
    )]
    public void A_typo_gives_one_line_that_names_its_place(string recipes, string expected)
    {
        using var audio = Open("family ui\n" + recipes);
        Assert.Equal([expected], log);
    }

    [Fact]
    public void A_sharp_at_the_start_of_a_bar_is_played_and_a_remark_is_not()
    {
        using var audio = Open("k inst\nsong s # 1\n +k tune C4 0 0 0\n [A]\n chords C C C\n k 1 #1 2 # 3 5");
        Assert.Equal([60, 61, 62], audio.Clip("s").Song!.Tracks[0].Notes.SelectMany(note => note.Keys));
        Assert.Empty(log);
    }

    [Fact]
    public void A_crowd_of_equal_sounds_is_thinned_and_an_exclusive_one_is_never_doubled()
    {
        using var audio = Open("family hit gap=40 max=2\nblow hit\n sin d=500\nfamily ui\nhorn ui\n sin d=500");
        var (blow, horn) = (audio.Clip("blow"), audio.Clip("horn"));

        for (int i = 0; i < 20; i++)
            audio.Play(blow);
        Assert.Equal(8, audio.Playing.Count()); // eight copies before the first idle voice
        audio.Update(1 / 60f);
        Assert.Single(audio.Playing); // the others came within 40 ms

        for (int frame = 0; frame < 12; frame++)
        {
            audio.Play(blow);
            audio.Update(1 / 60f);
        }
        Assert.Equal(2, audio.Playing.Count());

        Assert.NotNull(audio.Play(horn, alone: true));
        Assert.Null(audio.Play(horn, alone: true));
        audio.Update(1 / 60f);
        Assert.Null(audio.Play(horn, alone: true));
        audio.Stop(horn);
        Assert.NotNull(audio.Play(horn, alone: true));

        for (int frame = 0; frame < 60; frame++)
            audio.Update(1 / 60f);
        Assert.Empty(audio.Playing);
    }

    [Fact]
    public async Task Music_that_was_switched_off_goes_on_where_it_was_and_the_sum_never_clips()
    {
        using var audio = Open(
            "family loud M=-6\nboom loud\n sin f=110 a=1 h=900 d=100\nfamily music\ntheme music loop=1000\n sin f=220 h=1500 d=10"
        );
        await audio.Render();
        audio.Music.Clip = audio.Clip("theme");
        audio.Music.Play();
        Assert.True(Loudest(audio) > .01f);

        audio.Music.Paused = true;
        Loudest(audio);
        Assert.Equal(0, Loudest(audio));
        audio.Music.Paused = false;
        Assert.True(Loudest(audio) > .01f);

        for (int i = 0; i < 8; i++)
            audio.Play(audio.Clip("boom"));
        for (int i = 0; i < 20; i++)
            Assert.InRange(Loudest(audio), .2f, .9001f);
    }

    [Fact]
    public void Every_song_is_as_loud_as_it_says_and_its_loop_has_no_seam()
    {
        var book = new SoundBook(Path.Combine(AppContext.BaseDirectory, "content/sounds"), log.Add);
        Assert.All(
            book.Clips.Values.Where(clip => clip.Song != null),
            clip =>
            {
                var band = clip.Begin(book.Instrument);
                while (band.PlayOn()) { }
                var song = clip.Song!;
                var data = band.Samples.Data;
                float[] Channel(int first) =>
                    [.. Enumerable.Range(0, data.Length / 2).Select(i => data[2 * i + first] / 32767f)];
                double off = song.Loudness - Loudness.Whole(new Stereo(Channel(0), Channel(1)));
                Assert.True(Math.Abs(off) < .3, $"song {song.Name} wants gain={song.Gain + off:0.0}");
                if (song.Loops)
                    for (int back = 1; back < 2000; back++)
                        Assert.InRange(data[^back] - data[2 * band.Samples.LoopStart - back], -2, 2);
            }
        );
    }

    [Fact]
    public void A_song_is_made_as_it_is_heard_and_goes_round()
    {
        using var audio = Open(
            "k inst\n sin f=*1 h=400 d=50\nsong s bpm=120\n +k tune C4 0 0 0\n [A]\n chords C C C C\n k 1358"
        );
        audio.Render();
        audio.Music.Clip = audio.Clip("s");
        audio.Music.Play();

        // Twice its eight seconds; silence while the band is behind does not count.
        var heard = 0;
        Assert.True(SpinWait.SpinUntil(() => Loudest(audio) > .001f && ++heard > 16 * 44100 / 1024, Arrival.Patience));
        Assert.Empty(log);
    }

    static float Loudest(Audio audio)
    {
        var block = new float[2048];
        audio.Update(1024 / 44100f);
        audio.Mix();
        audio.Fill(block);
        return block.Max(Math.Abs);
    }
}
