using System.Globalization;
using System.Text.RegularExpressions;

namespace Tables;

public partial class ContentCheck
{
    const string TimeForm = "yyyy-MM-dd HH:mm:ss";

    void Form(Func<string, Sheet> open)
    {
        foreach (var name in ConfigTables.AssetNames)
        {
            var sheet = open(name);
            foreach (var fault in sheet.MissizedRows())
                Faults.Add(fault);
            if (!sheet.Rows().Any())
                Faults.Add($"{name}: no rows");
        }
        foreach (var table in t.All)
            ExpectNoDoubles((dynamic)table);

        ExpectKeys(t._stageConfig, 1);
        ExpectKeys(t._dailyStageConfig, 1);
        ExpectKeys(t._boxStageConfig, 1);
        ExpectKeys(t._stageRewardConfig, 1, t._stageConfig.MaxStageNum());
        ExpectKeys(t._playerConfig, 1, 300);
        ExpectKeys(t._levelConfig, 1);
        ExpectKeys(t._heroLevelConfig, 1, t._heroConfig.lists.Max(hero => hero.levelLimit.Max()) + 1);
        ExpectKeys(t._equipmentGradeConfig, 1, t._equipmentConfig.lists.Max(piece => piece.maxLevel));
        ExpectKeys(t._petLevelConfig, 1, t._petConfig.lists.Max(pet => pet.lvLimit) + 1);
        ExpectKeys(t._talentConfig, 1001, among: talent => talent.talentType == 1);
        ExpectKeys(t._talentConfig, 2001, among: talent => talent.talentType == 2);
        ExpectKeys(t._skillCollectConfig, 1);
        ExpectKeys(t._petSkillConfig, 1);
        ExpectKeys(t._PetPrivilegeConfig, 1, 4);
        ExpectKeys(t._TreeConfig, 1);
        ExpectKeys(t._TryEpqtConfig, 1);
        ExpectKeys(t._firstGiftConfig, 1);
        ExpectKeys(t._RaffleConfig, 1);
        ExpectKeys(t._NewRaffleConfig, 1);
        ExpectKeys(t._NewRaffleTaskConfig, 1);
        ExpectKeys(t._activityTaskConfig, 1);
        ExpectKeys(t._activityExchangeConfig, 1);
        ExpectKeys(t._collectionConfig, 1);
        ExpectKeys(t._dailyTaskConfig, 1);
        ExpectKeys(t._dailyRewardConfig, 1);
        ExpectKeys(t._signInConfig, 1, 7);
        ExpectKeys(t._sevenRewardConfig, 1);

        foreach (var pay in t._payConfig.lists)
            Expect(Price().IsMatch(pay.price), t._payConfig, pay, $"\"{pay.price}\" is no price such as 4.99");
        foreach (var table in new[] { t._stageConfig, t._dailyStageConfig, t._boxStageConfig })
        foreach (var stage in table.lists)
            Expect(
                Colour().IsMatch(stage.fogColor),
                table,
                stage,
                $"\"{stage.fogColor}\" is no colour such as #E8C98A"
            );
        ExpectTimes();

        foreach (var (table, row, field) in Cells())
            if (field.FieldType.IsEnum)
                Expect(
                    Enum.IsDefined(field.FieldType, field.GetValue(row)!),
                    table,
                    row,
                    $"{field.Name}: nothing is of kind {field.GetValue(row)}"
                );
    }

    void ExpectTimes()
    {
        var info = t._commonConfig.m_Info;
        foreach (
            var (name, start, end) in new[]
            {
                ("boxActivity", info.boxActivityStart, info.boxActivityEnd),
                ("turntableActivity", info.turntableActivityStart, info.turntableActivityEnd),
                ("Raffle", info.RaffleStartTime, info.RaffleEndTime),
                ("Pass", info.PassStartTime, info.PassEndTime),
                ("NewRaffle", info.NewRaffleStartTime, info.NewRaffleEndTime),
            }
        )
            Expect(
                Time(start) < Time(end) && Time(end) > DateTime.Now,
                t._commonConfig,
                info,
                $"{name} is over or has no times such as {TimeForm}"
            );

        static DateTime? Time(string text) =>
            DateTime.TryParseExact(text, TimeForm, CultureInfo.InvariantCulture, DateTimeStyles.None, out var time)
                ? time
                : null;
    }

    void ExpectNoDoubles(CommonConfig table) { }

    void ExpectNoDoubles<T>(AbstractConfig<T> table)
        where T : class, IRow<T> => ExpectNoDoubles(table, table.KeyOf);

    void ExpectNoDoubles(WeaponSkillConfig table) => ExpectNoDoubles(table, row => (row.type, row.level));

    void ExpectNoDoubles(AttributeSkillConfig table) => ExpectNoDoubles(table, row => (row.type, row.level));

    void ExpectNoDoubles<T, TKey>(RowConfig<T> table, Func<T, TKey> key)
        where T : class, IRow<T>
    {
        var seen = new HashSet<TKey>();
        foreach (var row in table.lists)
            Expect(seen.Add(key(row)), table, row, $"{key(row)} stands twice");
    }

    [GeneratedRegex(@"^\d+\.\d\d$")]
    private static partial Regex Price();

    [GeneratedRegex("^#[0-9A-Fa-f]{6}$")]
    private static partial Regex Colour();
}
