/*
 * Checks the account's rules for chapters, levels, rewards, stats, talents, collected weapons and
 * guides by calling Account or the guide manager and comparing the result. Most tests first
 * replace Config tables with a few rows of text, so that the expected numbers can be worked out by
 * hand. For the stat tests, Piece writes a gear row and Dress turns the rows into a hero with
 * talents and worn gear. The guide tests put their own function into Web.Instance.Transport, which
 * lets them read or count what would go to the server.
 */
using Engine;
using Game;
using Protocol;
using Tables;
using static Game.Basics;
using static Game.Holdings;

namespace Tests;

public sealed class ProgressTests : ModelTest
{
    /// <summary>
    /// Current and selected chapter are set together and directly, so a test can start at a chapter
    /// without playing up to it.
    /// </summary>
    static void Chapter(int id) => Account.curChapterId = Account.selectChapterId = id;

    [Fact]
    public void A_first_pass_opens_the_next_chapter_and_makes_the_game_harder()
    {
        Chapter(3);
        Account.ChapterResult(3, 9, 400, 800, true);
        Assert.Equal(
            (4, 4, true, 1f),
            (Account.CurChapterId, Account.SelectChapterId, Account.IsFirstPassChapter, Account.difficult_N)
        );

        // Passing chapter 2 again while 4 is current must not move the current chapter. The loss
        // in chapter 4 still stores its 300 as the longest time there, and the defeat lowers the
        // difficulty from 1 to 0.95.
        Account.ChapterResult(2, 5, 100, 10, true);
        Account.ChapterResult(4, 5, 300, 10, false);
        Account.ChangeDifficult_Defealt();
        Assert.Equal(
            (4, false, 0.95f, 300),
            (Account.CurChapterId, Account.IsFirstPassChapter, Account.difficult_N, Account.GetMaxChapterLifeTime(4))
        );

        // One more step of 0.05 would lead from 0.62 to 0.57, but 0.6 is expected: defeats cannot
        // push the difficulty below that floor.
        Account.Put(nameof(PlayerDataMgr.difficult_N), 0.62f);
        Account.ChangeDifficult_Defealt();
        Assert.Equal(0.6f, Account.difficult_N);
        Restart();
        Assert.Equal((0.6f, 4), (Account.difficult_N, Account.CurChapterId));

        // The last chapter stays, and counts each time.
        var last = Config._stageConfig.MaxStageNum();
        Chapter(last);
        Account.ChapterResult(last, 9, 400, 800, true);
        // A pass adds 0.1, here 0.6 to 0.7. The sum is rounded because float addition need not
        // give exactly 0.7.
        Assert.Equal(
            (last, true, 0.7f),
            (Account.CurChapterId, Account.IsFirstPassChapter, MathF.Round(Account.difficult_N, 3))
        );
    }

    [Fact]
    public void A_level_takes_its_experience_and_leaves_the_rest()
    {
        // Level 4 asks for 100 experience and level 5 for 200. From 120 the level-up takes 100 and
        // leaves 20, which is too little for the next level and fills 20 / 200 = 0.1 of the bar.
        Config._levelConfig = Table<LevelConfig>("4 100 1,5", "5 200 1,5");
        Account.curRoleLevel = 4;
        Account.curRoleExp = 120;
        Assert.True(Account.IsLevelUpRole());
        Account.LevelUp();
        Assert.Equal(
            (5, 20, false, 0.1f),
            (Account.CurRoleLevel, Account.CurRoleExp, Account.IsLevelUpRole(), Account.GetExpFillAmount())
        );
    }

    [Fact]
    public void Boxes_and_challenges_tell_when_they_wait()
    {
        Config._stageRewardConfig = Table<StageRewardConfig>("1 1 60 1 1,5", "2 1 120 1 1,5", "3 2 0 2 1,5");
        Account.ChapterResult(1, 1, 90, 1, false);
        // The run lasted 90, so box 1 (60) waits with state 1. Box 2 (120), box 3 (of chapter 2)
        // and box 4 (no row) give 2. Once box 1 is taken its state is 0.
        Assert.Equal([1, 2, 2, 2], ((int[])[1, 2, 3, 4]).Select(Account.JudgeStageAwardStatue));
        Account.GetStageReward(1);
        Assert.Equal((0, 1), (Account.JudgeStageAwardStatue(1), Account.GetMaxReachIndex()));

        // The first stage has no challenges.
        Chapter(2);
        Assert.False(Account.IsCheckChallengeRedPoint());
        Chapter(3);
        Account.GetChallengRecord(2);
        for (var level = 1; level <= 3; level++)
        {
            // The mark must still be lit before levels 1, 2 and 3, although the awards of the
            // earlier levels have been taken. It goes out when the third award is taken.
            Assert.True(Account.IsCheckChallengeRedPoint());
            Account.SetChallengeRecord(2, level);
            Account.GetChallengeChapterAward(2, level);
        }
        Assert.False(Account.IsCheckChallengeRedPoint());
    }

    static readonly string[] heroes =
    [
        "1 401 1/2/3 10/20/30 301 20/20/40 7012/7511/7512 0 0",
        "2 402 1/2/3 10/20/30 302 20/20/40 7505/7600/7021 0 0",
    ];

    // Attack and HP of a hero at level row 1, in gear of one level each.
    void Dress(string heroRow, string talents, params string[] gear)
    {
        Config._heroConfig = Table<HeroConfig>(heroes);
        Config._heroLevelConfig = Table<HeroLevelConfig>(heroRow);
        Config._talentConfig = Table<TalentConfig>(
            "1001 2 100 0 1 1 1 1 x x x 0 0 2 1",
            "1002 1 1 0 1 1 1 1 x x x 0 0 2 1",
            "2001 110 0 0 1 1 2 1 x x x 0 0 5 1"
        );
        Config._entryConfig = Table<EntryConfig>(
            "1 1 5 5 0 x",
            "2 2 5 3 0 x",
            "3 3 4 5 0 x",
            "4 7511 7 20 0 x",
            "5 7512 7 10 0 x",
            "6 7012 7 1 0 x",
            "7 7505 7 1 0 x",
            "8 7600 7 1 0 x"
        );
        Config._equipmentConfig = Table<EquipmentConfig>([.. gear]);
        Account.talentList.Become(Game.Common.ParseCommaStringToInt(talents, ','));
        Account.GetHeroData(401).isUnlocked = true;
        Account.heroDic[401].gradeLevel = 3;
        // The tables must be in place by now, because the pieces are made from the equipment rows.
        // Level 2 makes upValue count once: 71 with a step of 10 gives the 81 named below. Ids run
        // from 1 in row order.
        EquipmentDataMgr.Instance.LoadingData(
            [
                .. Config._equipmentConfig.Rows.Select(
                    (row, i) => new GearPiece(i + 1, row.equipmentId, lv: 2, isWear: row.price == 1)
                ),
            ],
            []
        );
    }

    // price 1 is worn.
    static string Piece(int id, int baseValue, int upValue, string entries, int price = 1) =>
        $"0 {id} 1 0 {baseValue} {upValue} {entries} 10 0 x 0 x x {price} 0 0";

    [Theory]
    [InlineData("1001,2001", 1642)]
    [InlineData("1001", 1636)]
    public void Hp_is_what_hero_talents_and_gear_add_up_to(string talents, int hp)
    {
        // The 1636 fits this sum: 1000 raised by 10 percent, 100 from talent 1001 and 160 + 95 +
        // 60 from gear make 1515, and the 5 and 3 percent of entries 1 and 2 lift it to 1636.2.
        // The weapon also carries entry 1, which counts once.
        Dress(
            "1 12 1 0 1000",
            talents,
            Piece(1040101, 150, 10, "1"),
            Piece(1050101, 90, 5, "0"),
            Piece(1060101, 60, 0, "2"),
            Piece(1010101, 500, 10, "1"),
            Piece(1010201, 700, 0, "1", 0)
        );
        Assert.Equal(hp, Account.GetPlayerHp());
        // A trial weapon changes power, not HP, so the total has to stay as it was.
        Account.VideoTryEquipment(1010201);
        Assert.Equal(hp, Account.GetPlayerHp());
    }

    [Theory]
    [InlineData("1001", 211)]
    [InlineData("1001,2001", 212)]
    public void A_weapon_on_trial_takes_the_place_of_the_worn_one(string talents, int power)
    {
        // 100 raised by 20 percent, 81 from a weapon.
        Dress(
            "1 12 1 100 0",
            talents,
            Piece(1010101, 71, 10, "3"),
            Piece(1010201, 171, 10, "3", 0),
            Piece(1020101, 500, 0, "3", 0)
        );
        Assert.Equal(power, Account.GetPlayerPower());
        Account.VideoTryEquipment(1010201);
        // The trial weapon brings 171 + 10 = 181 instead of 81. With the hero's 120 that is 301,
        // and 5 percent more gives 316. The same difference is expected with talent 2001. The
        // unworn 1020101 adds nothing before or during the trial.
        Assert.Equal(316 + power - 211, Account.GetPlayerPower());
        Assert.Equal([3], EquipmentDataMgr.Instance.GetOnWearEntryList());
        Account.UsedTryEquipment();
        Assert.Equal(power, Account.GetPlayerPower());
    }

    [Fact]
    public void Other_heroes_lend_what_they_share_by_their_own_grade()
    {
        Dress("1 12 1 100 0", "");
        Account.GetHeroData(402).isUnlocked = true;
        Account.heroDic[402].gradeLevel = 1;
        // Hero 401 at grade 3 gives its three entries. Hero 402 at grade 1 adds just the first of
        // its own, 7505, so 7600 and 7021 must be missing.
        Assert.Equal([7012, 7511, 7512, 7505], Account.GetHeroEntryList());
    }

    [Fact]
    public void The_next_talent_of_a_line_follows_the_highest_owned()
    {
        Config._talentConfig = Table<TalentConfig>(
            "1001 2 100 0 1 1 1 1 x x x 0 0 2 1",
            "1003 2 100 0 1 1 1 1 x x x 0 0 2 10",
            "2002 110 0 0 1 1 2 1 x x x 0 0 5 1"
        );
        Gain(2, 5);
        Account.talentList.Become([2001]);
        Assert.True(Account.IsCheckTanlent());
        // Now 1003 comes next and costs 10 of item 2, while 2002 needs an item 5 that is not held.
        // One of item 5 is then enough to light the mark.
        Account.talentList.Become([1001, 1002, 2001]);
        Assert.False(Account.IsCheckTanlent());
        Gain(5, 1);
        Assert.True(Account.IsCheckTanlent());
    }

    [Fact]
    public void A_weapon_pays_for_itself_for_its_red_form_and_for_both()
    {
        Account.LockedSkillCollectRecord(12, 6);
        Account.LockedSkillCollectRecord(12, 6);
        Account.LockedSkillCollectRecord(12, 1);
        Assert.Equal(2, Account.GetAllNewSkillList().Count);
        var record = Account.GetSkillCollectRecordData(12);
        // The reward for both forms is asked for first and refused, as the other two have not been
        // taken yet; at the end the same request succeeds. The record is fetched once, so the
        // claims have to change that very object.
        foreach (var (type, bonus) in ((int, int)[])[(2, 0), (0, 0), (1, 3), (2, 4)])
        {
            Account.GetSkillCollectReward(12, type);
            Assert.Equal(bonus, record.getState);
        }
        Assert.False(Account.IsCheckSkillCollectRedPoint());
    }

    [Fact]
    public void Guides_are_known_again_and_told_to_the_server()
    {
        var guides = NoviceGuideDataMgr.Instance;
        var sent = new List<string>();
        Web.Instance.Transport = (_, body) =>
        {
            sent.Add(
                CommonParam.Instance.Settings.Crypt().AesDecrypt(Protocol.ServerEnvelope.ReadRequest(body!)!.Body)
            );
            return Task.FromResult(new WebAnswer("", []));
        };
        // Numbers starting with 777 go to the guides and those with 888 to the steps; 123 fits
        // neither and is dropped.
        guides.LoadingServerData("777001,888001,123,888004");
        Assert.Equal((1, 2), (guides.guideList.Count, guides.guideStepList.Count));
        guides.AddGuideStep(Enums.GuideStepEnum.Talent_UnlockButton_01);
        guides.AddGuideStep(Enums.GuideStepEnum.Talent_UnlockButton_01);
        // The second call with the same step sends nothing. The body repeats everything known,
        // guides before steps, with a comma after the last.
        Assert.Equal(["""{"newUserGuide":"777001,888001,888004,888005,"}"""], sent);

        guides.AddGuideStep(Enums.GuideStepEnum.Talent_FirstTalent_02);
        Assert.True(guides.IsFullGuideStep(Enums.GuideStepEnum.Talent_FirstTalent_02));
        guides.AddGuideStep(Enums.GuideStepEnum.Talent_UnlockButton_03);
        // Recording a later step turns this answer back to false, so it does not simply say
        // whether the step has been recorded.
        Assert.False(guides.IsFullGuideStep(Enums.GuideStepEnum.Talent_FirstTalent_02));

        guides.LoadingServerData("oldUser");
        Assert.All(Enum.GetValues<Enums.GuideStepEnum>(), step => Assert.True(!guides.IsFullGuideStep(step)));
    }

    [Fact]
    public void Guides_that_the_server_cannot_be_told_are_repeated_together_and_without_a_word()
    {
        var (sent, toasts) = (0, 0);
        Notices.Instance.Toast.Add(_ => toasts++);
        Web.Instance.Transport = (_, _) =>
        {
            sent++;
            return Task.FromResult(new WebAnswer("offline", []));
        };
        Guides.AddGuideStep(Enums.GuideStepEnum.Talent_FirstTalent_01);
        world.Advance(7);
        Guides.AddGuideStep(Enums.GuideStepEnum.Talent_UnlockButton_01);
        world.Advance(12);
        // The new step at 7 s is sent at once and restarts the wait of 5 s; otherwise there would
        // also be requests at 10 and 15 s. Five failures show one toast.
        Assert.Equal((5, 1), (sent, toasts)); // after 0, 5, 7, 12 and 17 s
    }
}
