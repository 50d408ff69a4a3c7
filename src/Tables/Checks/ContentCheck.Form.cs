/*
 * Checks the tables without asking what their rows mean for the game. Form first reads the raw
 * sheets through the given function, then the loaded tables: double keys, runs of keys, prices,
 * colours, activity times and enum cells. The ExpectNoDoubles overloads choose what makes a row
 * unique, and all end in the one that takes a key function, except the empty one.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Tables;

// Checks of the tables' form: cells, keys, prices, colours and dates.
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
            // A stale note goes to Remarks and not to Faults, as only its comment is out of step
            // with the language table.
            foreach (var (file, text) in sheet.Files)
            foreach (var note in TableNotes.Stale(text, t._languageConfig))
                Remarks.Add(
                    $"{file}, line {note.Line}, cell {note.Cell}: text {note.TextId} reads \"{note.Words}\". If it is the right text, \"bench -- notes\" writes that here"
                );
        }
        // The cast to dynamic picks the overload by the table's type at run time; with the static
        // type the special cases below could not be chosen.
        foreach (var table in t.All)
            ExpectNoDoubles((dynamic)table);

        ExpectKeys(t._stageConfig, first: 1);
        ExpectKeys(t._dailyStageConfig, first: 1);
        ExpectKeys(t._boxStageConfig, first: 1);
        ExpectKeys(t._stageRewardConfig, first: 1, t._stageConfig.MaxStageNum());
        ExpectKeys(t._playerConfig, first: 1, last: 300);
        ExpectKeys(t._levelConfig, first: 1);
        // The keys must reach one past the highest limit of any hero: a limit of 50 asks for a row
        // 51. The pet levels below follow the same rule, the equipment grades do not.
        ExpectKeys(t._heroLevelConfig, first: 1, t._heroConfig.lists.Max(hero => hero.levelLimit.Max()) + 1);
        ExpectKeys(t._equipmentGradeConfig, first: 1, t._equipmentConfig.lists.Max(piece => piece.maxLevel));
        ExpectKeys(t._petLevelConfig, first: 1, t._petConfig.lists.Max(pet => pet.lvLimit) + 1);
        // The talent table holds two runs of keys, told apart by talentType, so each is checked
        // from its own first key.
        ExpectKeys(
            t._talentConfig,
            TalentLine.FirstOrdinary,
            among: talent => talent.talentType == TalentLine.Ordinary
        );
        ExpectKeys(t._talentConfig, TalentLine.FirstMain, among: talent => talent.talentType == TalentLine.Main);
        ExpectKeys(t._skillCollectConfig, first: 1);
        ExpectKeys(t._petSkillConfig, first: 1);
        ExpectKeys(t._PetPrivilegeConfig, first: 1, last: 4);
        ExpectKeys(t._TreeConfig, first: 1);
        ExpectKeys(t._TryEpqtConfig, first: 1);
        ExpectKeys(t._firstGiftConfig, first: 1);
        ExpectKeys(t._RaffleConfig, first: 1);
        ExpectKeys(t._NewRaffleConfig, first: 1);
        ExpectKeys(t._NewRaffleTaskConfig, first: 1);
        ExpectKeys(t._activityTaskConfig, first: 1);
        ExpectKeys(t._activityExchangeConfig, first: 1);
        ExpectKeys(t._collectionConfig, first: 1);
        ExpectKeys(t._dailyTaskConfig, first: 1);
        ExpectKeys(t._dailyRewardConfig, first: 1);
        ExpectKeys(t._signInConfig, first: 1, last: 7);
        ExpectKeys(t._sevenRewardConfig, first: 1);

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

        // An enum field can hold a number that has no member, because a cast in C# does not check
        // it. This finds such cells in every table that Cells walks.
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
        // Time gives null for a text of another form, and a comparison with null is false, so a
        // malformed time fails the same test as a wrong order. The end is held against the clock:
        // the same tables can pass today and fail once an activity is over.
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

    /// <summary>
    /// The exact type wins over the generic overloads, so the common settings are left out of the
    /// search for doubles.
    /// </summary>
    void ExpectNoDoubles(CommonConfig table) { }

    void ExpectNoDoubles<T>(AbstractConfig<T> table)
        where T : class, IRow<T> => ExpectNoDoubles(table, table.KeyOf);

    /// <summary>
    /// A weapon has one row for each level, so only type and level together are unique. The passive
    /// upgrades below work alike.
    /// </summary>
    void ExpectNoDoubles(WeaponSkillConfig table) => ExpectNoDoubles(table, row => (row.type, row.level));

    void ExpectNoDoubles(AttributeSkillConfig table) => ExpectNoDoubles(table, row => (row.type, row.level));

    void ExpectNoDoubles<T, TKey>(RowConfig<T> table, Func<T, TKey> key)
        where T : class, IRow<T>
    {
        var seen = new HashSet<TKey>();
        // Add returns false from the second time on, so the fault names the later row and not the
        // first one.
        foreach (var row in table.lists)
            Expect(seen.Add(key(row)), table, row, $"{key(row)} stands twice");
    }

    /// <summary>
    /// Exactly two decimals are asked for: "4.99" passes, "5" and "4.9" do not.
    /// </summary>
    [GeneratedRegex(@"^\d+\.\d\d$")]
    private static partial Regex Price();

    [GeneratedRegex("^#[0-9A-Fa-f]{6}$")]
    private static partial Regex Colour();
}
