using System.Collections.Concurrent;
using Tables;

namespace Tests;

// A net under all that the pictures show: nothing is drawn, so it needs no display.
public class LegibilityTests
{
    // Opened by themselves these lack what they are about, and show all their buttons at once. Others show them filled.
    static readonly string[] unfilled = ["Dlg.TimeBoxShow", "Dlg.BoxStageStart", "Dlg.PetLevelUp"];

    static void PlayAllPictures()
    {
        using (var screens = new ScreenTests())
            screens.Draws_what_is_asked_for_of_the_screens();
        new StartPictures().Draws_what_is_asked_for_of_the_start();
        new MainPictures().Draws_what_is_asked_for_of_the_main_window();
        new LongPictures().Draws_what_is_asked_for_of_the_longest();
        new ModePictures().Draws_what_is_asked_for_of_the_modes();
        new RunPictures().Draws_what_is_asked_for_of_a_run();
        new CharacterScreenTests().Draws_what_is_asked_for_of_the_character();
        new CharacterScreenTests().Draws_what_is_asked_for_of_a_new_character();
        new ShopPictures().Draws_what_is_asked_for_of_the_shop();
        using (var offers = new OfferScreenTests())
            offers.Draws_what_is_asked_for_of_the_offers();
        using (var offers = new OfferScreenTests())
            offers.Draws_what_is_asked_for_of_the_offers_to_a_new_player();
    }

    // These three find what all six find: the longest words, the lines without spaces, and the plain case.
    [Fact]
    public async Task Everything_on_every_screen_can_be_read_and_pressed()
    {
        var flaws = new ConcurrentDictionary<string, string>();
        // Each game needs a thread of its own.
        await Task.WhenAll(
            new[] { Enums.LanguageType.English, Enums.LanguageType.Vietnamese, Enums.LanguageType.Japanese }.Select(
                language => Task.Factory.StartNew(() => Look(language), TaskCreationOptions.LongRunning)
            )
        );
        Assert.True(flaws.IsEmpty, string.Join('\n', flaws.Select(flaw => $"{flaw.Value}: {flaw.Key}").Order()));

        void Look(Enums.LanguageType language) =>
            Drawn.Visit(
                language,
                name =>
                {
                    if (!unfilled.Contains(name))
                        foreach (var flaw in Legibility.Flaws())
                            flaws.TryAdd(flaw, $"{name} in {language}");
                },
                PlayAllPictures
            );
    }
}
