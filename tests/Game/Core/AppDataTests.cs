/*
 * Tests how AppData is loaded from and saved to the preferences, with a fresh world for each test.
 * Restart() imitates a new launch by carrying only the two saved texts over into a new world. The
 * tests then read AppData.Instance again and compare defaults, round trips, partial saves and the
 * fallback from a damaged text.
 */
using Engine;
using Game;

namespace Tests;

public sealed class AppDataTests : IDisposable
{
    readonly World world = World.Start();

    public void Dispose() => world.Dispose();

    // The preferences stay, the game starts anew.
    static void Restart()
    {
        string[] kept = ["AppData", "AppData.last"];
        // The texts are read before World.Start and set again after it, into the preferences of
        // the new world. A key without a text stays unset.
        var texts = kept.Select(Preferences.Instance.Text).ToArray();
        World.Start();
        for (int i = 0; i < kept.Length; i++)
            if (texts[i] is { } text)
                Preferences.Instance.Set(kept[i], text);
    }

    [Fact]
    public void A_first_launch_starts_from_the_defaults_and_a_save_brings_every_field_back()
    {
        var fresh = AppData.Instance;
        Assert.Equal(
            ("26", "None", "#", 1, 2, 0.9f, 30f, -1),
            (
                fresh.assetVersionId,
                fresh.m_UserName,
                fresh.roleID,
                fresh.curChapterId,
                fresh.addSpeedTimes,
                fresh.difficult_N,
                fresh.secretShop_showP,
                fresh.activityCD
            )
        );

        fresh.drawingList[2] = 7;
        fresh.newLockedSkillList.Add(new SkillRecord { id = 101, level = 3 });
        fresh.newAvatarIdList.Add(new NewAvatarRecord { state = 1, avatarId = 605 });
        // The umlaut and the nested escaped quotes check that JSON kept inside a JSON string
        // survives the round trip.
        fresh.gameInsideData = """{"a":"Übung \"1\""}""";
        fresh.difficult_N = 0.62f;
        fresh.OnQuitSave();
        string saved = Preferences.Instance.Text("AppData")!;
        var keys = Json.Parse(saved).Members.Select(member => member.Key).ToList();
        // The count and both end keys pin the set and order of the saved fields, so adding a field
        // means changing this line.
        Assert.Equal((97, "isFirstEnter", "newHeroSkinList"), (keys.Count, keys[0], keys[^1]));

        Restart();
        Assert.Equal(saved, Json.Write(AppData.Instance));
        // A loaded list must take the place of the default one. If it were appended, there would
        // be more than six entries.
        Assert.Equal(6, AppData.Instance.drawingList.Count);
        Assert.Equal(3, AppData.Instance.newLockedSkillList[0].level);
    }

    [Fact]
    public void An_old_save_keeps_what_it_has_and_a_broken_one_falls_back_to_the_one_before()
    {
        Preferences.Instance.Set("AppData", """{"goldNum":"12","gone":1}""");
        // A number given as a string is read, the unknown key is passed over, and the absent
        // roleLevel keeps its default of 1.
        Assert.Equal((12, 1), (AppData.Instance.goldNum, AppData.Instance.roleLevel));

        AppData.Instance.goldNum = 13;
        AppData.Instance.SaveData();
        Restart();
        Assert.Equal(12, AppData.Instance.goldNum); // only a notification writes

        AppData.Instance.goldNum = 14;
        // Losing the focus saves 14 and the quit saves 15. With the newest text cut off, the load
        // has to come back to 14.
        Application.Instance.Focus(false);
        AppData.Instance.goldNum = 15;
        AppData.Instance.OnQuitSave();
        Preferences.Instance.Set("AppData", """{"goldNum":1""");
        Restart();
        Assert.Equal(14, AppData.Instance.goldNum);
    }
}
