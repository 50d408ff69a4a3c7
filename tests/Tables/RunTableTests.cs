using Tables;

namespace Tests;

public class RunTableTests
{
    static T Read<T>(params string[] rows)
        where T : AbstractConfig, new()
    {
        var table = new T();
        table.resetData(new Sheet(typeof(T).Name, string.Join('\n', rows).Replace('|', '\t')));
        return table;
    }

    static string Stage(
        int id,
        string challenges = "9,110/2,0/130,160/20,2",
        string skills = "0",
        int chapter = 1,
        int unit = 1
    ) =>
        $"{id}|1220001||101|113|135|100|2,500|0|Icon|Map|0|0|{challenges}|1,20|1,30|1,50|Icon|#E8C98A|408|{skills}|1|{chapter}|{unit}";

    [Fact]
    public void Stages_beyond_either_end_are_those_at_the_ends()
    {
        var stages = Read<StageConfig>(Stage(2, unit: 2), Stage(1), Stage(3, chapter: 2));

        Assert.Equal([1, 1, 3, 3], new[] { -5, 0, 3, 99 }.Select(id => stages.GetInfo(id)!.stageId));
        Assert.Equal([1, 2], stages.GetInfoList(1)!.Select(stage => stage.stageId));
        Assert.Equal(2, stages.GetInfo(chapterId: 1, unitId: 9)!.stageId);
        Assert.Equal((2, 3), (stages.MaxChapterNum(), stages.MaxStageNum()));
        Assert.Equal((1.35f, 0), (stages.GetInfo(1)!.hpGrowp, stages.GetInfo(1)!.boxStageDropId));
        Assert.Null(new StageConfig().GetInfo(1));
    }

    [Fact]
    public void A_stage_survives_a_lone_challenge_number_but_says_so()
    {
        var sheet = new Sheet("StageConfig.tsv", Stage(1, challenges: "1,50/2", skills: "3,0,5").Replace('|', '\t'));
        var stages = new StageConfig();
        stages.resetData(sheet);

        Assert.Equal([(1, 50)], stages.lists[0].challengeInfoList.Select(pair => (pair.param_x, pair.param_y)));
        Assert.Equal([3, 0, 5], stages.lists[0].newSkillList);
        Assert.Equal("StageConfig.tsv, line 1, cell 13: 数据错误！！！", Assert.Single(sheet.Notes));
    }

    static string Weapon(int type, int level, int redMust = 0) =>
        $"1|{type}|{level}|0||100|0|1|1|1|1|0|0|||0|{redMust}|0.1|0|0";

    [Fact]
    public void A_weapons_level_is_the_place_of_its_row()
    {
        var weapons = Read<WeaponSkillConfig>(
            Weapon(type: 3, level: 6),
            Weapon(type: 3, level: 1, redMust: 101),
            Weapon(type: 3, level: 5),
            Weapon(type: 3, level: 2),
            Weapon(type: 3, level: 3),
            Weapon(type: 4, level: 1),
            Weapon(type: 4, level: 2, redMust: 101)
        );

        Assert.Equal(
            [null, null, 1, 5, 6, 6],
            new[] { -3, 0, 1, 4, 5, 9 }.Select(level => weapons.GetInfo(Enums.WeaponType.Thunder, level)?.level)
        );
        Assert.Equal((5, 0), (weapons.MaxLevel(Enums.WeaponType.Thunder), weapons.MaxLevel(Enums.WeaponType.Club)));
        Assert.True(weapons.IsAtMaxLevel(Enums.WeaponType.Club, 0));
        Assert.Equal([3], weapons.GetAttributeWeaponList(Enums.RougeOptionsType.AddPower));
    }

    [Fact]
    public void Wave_lists_bear_blanks_and_stray_commas()
    {
        var waves = Read<WaveEnemyConfig>("101|2|0.5|3, 4,,5|1|115|100|100|||0|0|1|0|50,60|0.5|80|0.5");

        var wave = waves.GetInfo(101)!;
        Assert.Equal([3, 4, 5], wave.ListEnemyId);
        Assert.Empty(wave.specialEnemyIdList);
        Assert.Equal((1.15f, 60f), (wave.hpIncreased, wave.spawnerVector2.Y));
    }

    [Fact]
    public void Talents_fall_back_to_the_first()
    {
        static string Talent(int index, int kind, int level, int sort) =>
            $"{index}|1|5|0|{level}|0|{kind}|{sort}||||0|0|2|100";
        var talents = Read<TalentConfig>(
            Talent(index: 1000, kind: 1, level: 4, sort: 1),
            Talent(index: 1003, kind: 1, level: 2, sort: 2),
            Talent(index: 1002, kind: 1, level: 2, sort: 1),
            Talent(index: 2001, kind: 2, level: 2, sort: 1)
        );

        Assert.Equal([1002, 1003], talents.GetInfo(typeId: 1, level: 2).Select(talent => talent.index));
        Assert.Equal([2001], talents.GetAllMainTalentList());
        Assert.Equal(
            (1001, 1003, 4),
            (talents.GetLevelLimitMax(4), talents.GetLevelLimitMax(2), talents.GetMaxInfoLevel())
        );
        Assert.Equal(1, new TalentConfig().GetMaxInfoLevel());
    }

    [Fact]
    public void Empty_tables_answer_with_their_least()
    {
        Assert.Equal(1, new StageGiftConfig().GetMaxGiftChapterId());
        Assert.Equal(1, new BoxStageRewardConfig().GetMaxChapter());
        Assert.Equal(0, new SkillCollectConfig().GetSkillId(7));
        Assert.Equal(7, Read<SkillCollectConfig>("1|6|3|0|101|0|0|1|20", "2|7|3|0|101|0|0|1|20").GetSkillId(3));
    }

    [Fact]
    public void Settings_are_known_by_their_row()
    {
        string[] Rows(int count) =>
            Enumerable
                .Range(0, count)
                .Select(row =>
                    $"{row}|field|note|"
                    + row switch
                    {
                        22 or 81 => "0",
                        23 => "1,50/1,100",
                        51 or 52 or 53 or 56 or 77 => "1,50",
                        59 => "1.5",
                        68 => "5/2/15",
                        _ => "7",
                    }
                )
                .ToArray();

        var settings = Read<CommonConfig>(Rows(99)).GetInfo();

        Assert.Equal(1.5f, settings.accelerateTimes);
        Assert.Empty(settings.initialResources);
        Assert.Equal([50, 100], settings.giftReward.Select(award => award.number));
        Assert.Equal([5, 2, 15], settings.AtkUp);
        Assert.Throws<TableException>(() => Read<CommonConfig>(Rows(98)));
        Assert.Throws<TableException>(() => Read<CommonConfig>(Rows(99)[1..]));
    }

    [Fact]
    public void A_text_without_a_translation_is_english()
    {
        var text = Read<LanguageConfig>("1|1020301||Pause||정지||").GetInfo(1020301)!;

        Assert.Equal(
            ("Pause", "정지", "Pause", 4),
            (text.language_Japan, text.language_Korean, text.language_Chinese, text.Untranslated)
        );
    }

    [Fact]
    public void A_broken_table_leaves_the_one_that_was_there()
    {
        var tables = new ConfigTables();
        var before = tables._entryConfig;

        var problems = tables.Load(name => new Sheet(
            name + ".tsv",
            name switch
            {
                "EntryConfig" => "1\t6001\t6\tmuch\t0\t",
                "LevelConfig" => "1\t100\t1,20",
                _ => "",
            }
        ));

        Assert.Contains("EntryConfig.tsv, line 1, cell 3: \"much\" is no whole number", problems);
        Assert.Same(before, tables._entryConfig);
        Assert.Equal(100, tables._levelConfig.GetInfo(1)!.exp);
    }
}
