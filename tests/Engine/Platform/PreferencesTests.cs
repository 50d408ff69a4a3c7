using Engine;

namespace Tests;

public sealed class PreferencesTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("preferences").FullName;
    string File => Path.Combine(folder, "preferences.json");

    public void Dispose()
    {
        if (World.IsRunning)
            World.Current.Dispose();
        Directory.Delete(folder, true);
    }

    Preferences Start()
    {
        World.Start();
        Device.Instance.DataFolder = folder;
        return Preferences.Instance;
    }

    void Play(string name, string value)
    {
        Start().Set(name, value);
        Application.Instance.Quit();
    }

    [Theory]
    [InlineData("whole", "second")]
    [InlineData("killed while the new file was written", "second")]
    [InlineData("damaged", "first")]
    [InlineData("empty", "first")]
    [InlineData("both damaged", null)]
    public void The_next_start_finds_the_last_whole_save(string happened, string? found)
    {
        Play("save", "first");
        Play("save", "second");
        if (happened.StartsWith("killed"))
            System.IO.File.WriteAllText(File + ".new", "{\"save\":\"thi");
        if (happened.EndsWith("damaged"))
            System.IO.File.WriteAllText(File, "{\"save\":\"sec");
        if (happened == "empty")
            System.IO.File.WriteAllText(File, "");
        if (happened == "both damaged")
            System.IO.File.WriteAllText(File + ".last", "?");

        Assert.Equal(found, Start().Text("save"));

        Play("save", "third");
        Assert.Equal("third", Start().Text("save"));
    }

    [Fact]
    public void A_change_is_written_after_half_a_minute_without_being_asked()
    {
        Start().Set("Key_VibrateStatus", 0);
        World.Current.Advance(29);
        Assert.False(System.IO.File.Exists(File));
        World.Current.Advance(2);
        Preferences.Instance.Close();
        Assert.Equal((0, null), (Start().Int("Key_VibrateStatus"), Preferences.Instance.Int("Key_BGMusicStatus")));
    }

    [Fact]
    public void A_bundle_opens_whole_or_not_at_all()
    {
        string content = Path.Combine(folder, "tables"),
            archive = Path.Combine(folder, "config.bundle");
        Directory.CreateDirectory(content);
        System.IO.File.WriteAllText(Path.Combine(content, "A.tsv"), "1\tä");
        System.IO.Compression.ZipFile.CreateFromDirectory(content, archive);
        var bytes = System.IO.File.ReadAllBytes(archive);

        Assert.Equal("1\tä", new Bundle(bytes).Text("A.tsv"));
        Assert.Equal("1\tä", new Bundle(content).Text("A.tsv"));
        Assert.Null(new Bundle(bytes).Find("B.tsv"));
        Assert.Throws<InvalidDataException>(() => new Bundle(bytes[..^20]));

        // Nothing but a directory with one file, whose length is given as -1.
        var claim = Convert.FromHexString(
            "504B01022D002D0000000000000000000000000001000000FFFFFFFF01000C0000000000000000000000000000006101000800FFFFFFFFFFFFFFFF"
                + "504B050600000000010001003B000000000000000000"
        );
        Assert.Throws<InvalidDataException>(() => new Bundle(claim));
    }

    [Fact]
    public void The_device_keeps_its_made_up_name_and_opens_only_web_links()
    {
        Start();
        string id = Device.Instance.Id;
        Start();
        Assert.Equal(id, Device.Instance.Id);
        Assert.True(Device.Instance.OpenLink("https://example.org/a"));
        Assert.False(Device.Instance.OpenLink("file:///etc/passwd"));
        Assert.False(Device.Instance.OpenLink("rm -rf"));
        Assert.Throws<FormatException>(() => Device.Instance.FileOf("../preferences.json"));
    }
}
