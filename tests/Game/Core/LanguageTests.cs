/*
 * Tests how LanguageMgr picks a language from the device, the player's choice and the available
 * fonts, and how a change reaches the texts. LocalLanguageCheck() is what a start of the game
 * runs, so the tests set the device and Texts.HasFont first and then call it. A choice made by the
 * player outranks the device, and a missing font replaces either with English for as long as it is
 * missing.
 */
using Engine;
using Game;
using Tables;

namespace Tests;

public sealed class LanguageTests : IDisposable
{
    readonly World world = World.Start();

    public void Dispose() => world.Dispose();

    /// <summary>
    /// Chinese depends on the region: CN gives 1, while TW or a blank region gives 3. French has no
    /// entry of its own and gets English, 2.
    /// </summary>
    [Theory]
    [InlineData("zh", "CN", 1)]
    [InlineData("zh", "TW", 3)]
    [InlineData("zh", "", 3)]
    [InlineData("en", "US", 2)]
    [InlineData("ko", "KR", 4)]
    [InlineData("vi", "VN", 5)]
    [InlineData("ja", "JP", 6)]
    [InlineData("fr", "FR", 2)]
    public void The_first_start_speaks_the_device_s_language_and_later_ones_the_player_s(
        string language,
        string region,
        int expected
    )
    {
        Device.Instance.Language = language;
        Device.Instance.Region = region;
        // With a font for every script the fallback to English stays out of this test.
        Texts.Instance.HasFont = _ => true;
        LanguageMgr.Instance.LocalLanguageCheck();
        Assert.Equal((expected, expected), (LanguageMgr.Instance.languageId, AppData.Instance.languageId));

        LanguageMgr.Instance.SetLanguageByPlayer(4);
        LanguageMgr.Instance.LocalLanguageCheck();
        Assert.Equal(4, LanguageMgr.Instance.languageId);
    }

    [Fact]
    public void Without_a_font_for_its_letters_a_language_gives_way_to_English_until_there_is_one()
    {
        Device.Instance.Language = "ja";
        Assert.Equal(Enums.LanguageType.English, Started(_ => false));
        // Japanese returns once its font is there, so the fallback before it was not taken for a
        // choice of the player.
        Assert.Equal(Enums.LanguageType.Japanese, Started(script => script == Script.Japanese));

        LanguageMgr.Instance.SetLanguageByPlayer((int)Enums.LanguageType.Korean);
        Assert.Equal(Enums.LanguageType.English, Started(script => script == Script.Japanese));
        Assert.Equal(Enums.LanguageType.Korean, Started(_ => true));

        static Enums.LanguageType Started(Func<Script, bool> hasFont)
        {
            // The check asks for fonts, so the answer has to be in place before it runs.
            Texts.Instance.HasFont = hasFont;
            LanguageMgr.Instance.LocalLanguageCheck();
            return LanguageMgr.Instance.GetLanguageType();
        }
    }

    [Fact]
    public void A_new_language_reaches_shown_texts_at_once_and_a_missing_text_is_empty()
    {
        var texts = new List<string>();
        int id = ConfigAssetsMgr
            .Instance._languageConfig.lists.First(t => t.language_English != t.language_Japan)
            .textId;
        LanguageMgr.Instance.RefreshTextEvent.Add(() => texts.Add(LanguageMgr.Instance.GetMessageByTextId(id)));
        LanguageMgr.Instance.SetLanguageById(2);
        LanguageMgr.Instance.SetLanguageById(6);
        Assert.Equal(2, texts.Distinct().Count());
        // The event comes after the switch is complete: the text read inside it equals the one
        // looked up afterwards.
        Assert.Equal((texts[1], Script.Japanese), (Texts.Lookup(id), Texts.Instance.Script));

        // The 1 is a text id without a row, and that id is the number in the log line.
        Assert.Equal("", LanguageMgr.Instance.GetMessageByTextId(1));
        Assert.Equal("Error languageId : 1", world.Log.Lines[^1].Text);
    }
}
