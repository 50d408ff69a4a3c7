/*
 * Follows the ids that rows hold into the tables where they must exist. Items and Texts find their
 * cells by reflection through Cells and judge a field by its type and name, so a new field is
 * checked only if its name fits the patterns at the end. Entries, Payments and Loot name their
 * tables and fields outright. Several checks run both ways, from the reference to the row and from
 * the row back to something that uses it.
 */
using System.Reflection;
using System.Text.RegularExpressions;

namespace Tables;

// Checks that whatever one table names exists in another: items, texts, perks, pay ids and loot rows.
public partial class ContentCheck
{
    // Ids of items, entries and texts that only these checks need by name.
    const int FirstPetWithRow = 20102,
        FirstSurpriseBox = 701,
        LastSurpriseBox = 713;
    /// <summary>
    /// Each constant is the first id of a range that ends just before the next one, and the curses
    /// have no upper end. Entries derives from these ranges which types an entry may have.
    /// </summary>
    const int FirstPlainEntry = 6100,
        FirstHeroEntry = 7000,
        FirstBlessing = 8000,
        FirstCurse = 9000;
    /// <summary>
    /// Both ends belong to the range. In these texts every language must put a part in square
    /// brackets, and in all others none may.
    /// </summary>
    const int FirstMarkedText = 1136001,
        LastMarkedText = 1136099;

    // The only texts with more than one argument.
    static readonly Dictionary<int, int> argumentCounts = new()
    {
        [1012014] = 2,
        [1040011] = 2,
        [1040013] = 2,
        [1040014] = 2,
        [9010014] = 2,
        [9010015] = 2,
        [9010065] = 2,
        [1247034] = 3,
        [1247035] = 3,
    };

    // Texts that their screens fill with a number; all others are shown as they stand.
    static readonly HashSet<string> filled =
    [
        "AttributeSkillInfo.desId",
        "TalentInfo.desLanguageId",
        "PetSkillInfo.mesId",
        "PetSpecialAttInfo.mesId",
        "PetPrivilegeInfo.desId",
        "AchievementInfo.desId",
        "ActivityTaskInfo.desId",
        "DailyTaskInfo.desId",
        "SevenTaskInfo.desId",
        "NewRaffleTaskInfo.languageId",
        "SevenTargetInfo.languageId",
        "PalyerIconInfo.languageId",
        "TimeGiftInfo.languageId",
        "PayInfo.desLanguageId",
    ];

    /// <summary>
    /// Both names match TextField, yet Texts passes them over, so an id without a text raises no
    /// fault there.
    /// </summary>
    static readonly HashSet<string> notRead = ["SkillCollectInfo.attributeDesId", "BoxInfo.minimumLanguageId"];

    // Whether an item can be given outside a battle.
    static bool IsGranted(int item) =>
        item is >= Item.Diamonds and <= Item.Essence or Item.PetKey or Item.Ticket
        || item is >= Item.FirstBlueprint and <= Item.LastBlueprint
        || item is >= Item.FirstHeroPiece and <= Item.LastHero
        || item is >= Item.WoodenBox and <= Item.LastTimedBox
        || item is >= Item.FirstAvatar and <= Item.LastFrame
        || item is >= FirstPetWithRow and <= Item.LastSkin
        || ItemConfig.IsEquipment(item);

    /// <summary>
    /// Loot rows may draw these beside the granted items, while a reward in a table may not name
    /// them unless IsGranted accepts them too.
    /// </summary>
    static bool IsBattleItem(int item) =>
        item is >= Item.SmallGem and <= Item.FallingStar or Item.LootBag or Item.HeavyLootBag;

    /// <summary>
    /// GetFields returns public fields only, so a value held in a property is not checked. The
    /// query is lazy: each loop over it walks all tables again.
    /// </summary>
    IEnumerable<(AbstractConfig Table, object Row, FieldInfo Field)> Cells() =>
        from table in t.All
        from row in table.AllRows
        from field in row.GetType().GetFields()
        select (table, row, field);

    /// <summary>
    /// Works in both directions. First each item that a cell names must exist and be fit to give,
    /// then each item must have the row that its id range calls for, and last the rows of six
    /// tables must have an item under their own key.
    /// </summary>
    void Items()
    {
        foreach (var (table, row, field) in Cells())
        foreach (var item in ItemsIn(field.GetValue(row), $"{row.GetType().Name}.{field.Name}"))
        {
            Expect(t._itemConfig.GetInfo(item) != null, table, row, $"{field.Name}: no item {item}");
            Expect(IsGranted(item), table, row, $"{field.Name}: item {item} cannot be given");
            // The && binds closer than the ||: the two tables at the end may name any item, while
            // the others may name neither a ChestBoxId nor one of 701 to 713.
            Expect(
                !ChestBoxId.All.Contains(item) && item is not (>= FirstSurpriseBox and <= LastSurpriseBox)
                    || table is HeroSkinConfig or PalyerIconConfig,
                table,
                row,
                $"{field.Name}: {item} is a chest or a box, not an item"
            );
            // Only a row that is found, is super equipment and has a qualityIndex below 4 fails.
            // An id without an equipment row gives null, which does not match the pattern, so it
            // passes here.
            Expect(
                item < Item.FirstEquipment
                    || table is EquipmentConfig or TryEpqtConfig
                    || t._equipmentConfig.GetInfo(item) is not { isSuperEquipment: true, qualityIndex: < 4 },
                table,
                row,
                $"{field.Name}: star equipment {item} begins at rung 4"
            );
        }

        foreach (var item in t._itemConfig.lists)
        {
            // The first arm that fits decides, and each range has one table that must hold a row
            // of the same id. The last arm takes ids outside these ranges: they pass if they can
            // be given, belong to a battle, are created by a story line or are an entry's id.
            var missing = item.itemId switch
            {
                >= Item.FirstHero and <= Item.LastHero => t._heroConfig.GetInfo(item.itemId) == null,
                >= Item.WoodenBox and <= Item.LastTimedBox => t._petBoxConfig.GetInfo(item.itemId) == null,
                >= Item.FirstAvatar and <= Item.LastFrame => t._PalyerIconConfig.GetInfo(item.itemId) == null,
                >= FirstPetWithRow and <= Item.LastPet => t._petConfig.GetInfo(item.itemId) == null,
                >= Item.FirstSkin and <= Item.LastSkin => t._HeroSkinConfig.GetInfo(item.itemId) == null,
                >= Item.FirstEquipment => t._equipmentConfig.GetInfo(item.itemId) == null,
                _ => !IsGranted(item.itemId)
                    && !IsBattleItem(item.itemId)
                    && !t._storyConfig.lists.Exists(line => line.creatPropId == item.itemId)
                    && t._entryConfig.GetInfo(item.itemId) == null,
            };
            Expect(!missing, t._itemConfig, item, $"{item.itemId} has no row in its own table");
        }
        // Only the goods in awardList are looked at here. Diamonds are let through beside whatever
        // IsForSale accepts.
        foreach (var row in t._shopDailyConfig.lists)
        foreach (var item in row.awardList.Select(goods => goods.params_1))
            Expect(
                item == Item.Diamonds || ShopDailyInfo.IsForSale(item),
                t._shopDailyConfig,
                row,
                $"the daily shop sells only plans and equipment: the button of item {item} would do nothing"
            );
        // The loop over ItemConfig goes from an item to its table; these calls go back, so that a
        // row added to one of the tables without its item is found too.
        ExpectItems(t._equipmentConfig);
        ExpectItems(t._petConfig);
        ExpectItems(t._heroConfig);
        ExpectItems(t._HeroSkinConfig);
        ExpectItems(t._PalyerIconConfig);
        ExpectItems(t._petBoxConfig);
    }

    /// <summary>
    /// The key of the row serves as the item id, so this fits only tables whose keys are item ids.
    /// </summary>
    void ExpectItems<T>(AbstractConfig<T> table)
        where T : class, IRow<T>
    {
        foreach (var row in table.lists)
            Expect(
                t._itemConfig.GetInfo(table.KeyOf(row)) != null,
                table,
                row,
                $"{table.KeyOf(row)} has no item of its own"
            );
    }

    // The items that a field names: those of any list of rewards or prices, and any number whose field is named like an
    // item id.
    static IEnumerable<int> ItemsIn(object? value, string field) =>
        value switch
        {
            _ when field
                    is "MonthInfo.awardList"
                        or "VIPLevelInfo.f_privilege"
                        or "ShopDailyInfo.numberList"
                        or "ShopDailyInfo.discountList"
                        or "ItemInfo.itemId" => [],
            AwardClassInfo award => [award.itemId],
            OpenRewardHave reward => [reward.id],
            IEnumerable<AwardClassInfo> awards => awards.Select(award => award.itemId),
            IEnumerable<ItemStrList> awards => awards.Select(award => award.id),
            IEnumerable<PayRankingReward> awards => awards.Select(award => award.id),
            IEnumerable<SurprisedBoxHave> awards => awards.Select(award => award.id),
            IEnumerable<RandomParams> goods => goods.Select(award => award.params_1),
            int item when item != 0 && ItemField().IsMatch(field) => [item],
            _ => [],
        };

    void Texts()
    {
        // Only plain int fields are read, so a list of text ids would pass unseen.
        foreach (var (table, row, field) in Cells())
        {
            var name = $"{row.GetType().Name}.{field.Name}";
            if (field.FieldType != typeof(int) || !TextField().IsMatch(field.Name) || notRead.Contains(name))
                continue;
            var id = (int)field.GetValue(row)!;
            var text = t._languageConfig.GetInfo(id);
            Expect(text != null, table, row, $"{field.Name}: no text {id}");
            // A missing text passes here because the line above has already reported it. Looking
            // at the English alone is enough, as the loop below holds the other languages to the
            // same arguments.
            Expect(
                text == null || filled.Contains(name) || !text.language_English.Contains('{'),
                table,
                row,
                $"{field.Name}: nobody fills the {{0}} of text {id}"
            );
        }

        // This second pass takes every text, whether or not a cell names it.
        foreach (var text in t._languageConfig.lists)
        {
            Prefer(text.Untranslated == 0, t._languageConfig, text, $"text {text.textId} lacks a language");
            Expect(text.language_English != "", t._languageConfig, text, $"text {text.textId} is empty");
            var arguments = Arguments(text.language_English);
            // A text gets one argument unless argumentCounts says otherwise. With the default of 1
            // only {0} may appear; with 3, as for 1247034, {0} to {2} may. A text without
            // arguments passes, since All is true for an empty set.
            Expect(
                arguments.All(argument => argument < argumentCounts.GetValueOrDefault(text.textId, 1)),
                t._languageConfig,
                text,
                $"text {text.textId} asks for more than it gets"
            );
            var isMarked = text.textId is >= FirstMarkedText and <= LastMarkedText;
            // English is compared with itself as well. That means nothing for arguments and
            // percentages, but it puts the English text through the bracket test.
            foreach (
                var other in new[]
                {
                    text.language_English,
                    text.language_Chinese,
                    text.language_zh_hk,
                    text.language_Korean,
                    text.language_Vietnamese,
                    text.language_Japan,
                }
            )
            {
                Expect(
                    arguments.SetEquals(Arguments(other)),
                    t._languageConfig,
                    text,
                    $"\"{other}\" has not the arguments of \"{text.language_English}\""
                );
                // The percentages are sorted before they are joined, so a translation may turn the
                // sentence round: "5% ... 10%" equals "10% ... 5%". A number that is missing,
                // changed or written once too often still shows.
                Expect(
                    Percentages(text.language_English) == Percentages(other),
                    t._languageConfig,
                    text,
                    $"\"{other}\" has not the percentages of \"{text.language_English}\""
                );
                Expect(
                    isMarked ? Marked().IsMatch(other) : !other.Contains('['),
                    t._languageConfig,
                    text,
                    $"\"{other}\" must mark its coloured part with one pair of brackets or more, and only equipment may"
                );
            }
        }

        // A set, because a translation may repeat an argument or move it. The digit alone counts,
        // so {0} and {0:0.0} are the same argument.
        static HashSet<int> Arguments(string text) =>
            [.. Argument().Matches(text).Select(match => int.Parse(match.Groups[1].ValueSpan))];

        // Vietnamese writes a comma in place of the point.
        static string Percentages(string text) =>
            string.Join(' ', Percentage().Matches(text).Select(match => match.Value.Replace(',', '.')).Order());
    }

    /// <summary>
    /// Ties entries, their owners and the Perk members together. An entry that an owner names must
    /// exist, each Perk member needs a row, and an entry outside the plain range needs a member,
    /// without which its row would do nothing.
    /// </summary>
    void Entries()
    {
        // The casts to AbstractConfig and object give all three queries the same tuple type, which
        // Concat needs.
        var named =
            from piece in t._equipmentConfig.lists
            from id in piece.entryList
            select (Table: (AbstractConfig)t._equipmentConfig, Row: (object)piece, id);
        named = named.Concat(
            from hero in t._heroConfig.lists
            from id in hero.skillList
            select ((AbstractConfig)t._heroConfig, (object)hero, id)
        );
        named = named.Concat(
            from skin in t._HeroSkinConfig.lists
            from id in skin.entryList
            select ((AbstractConfig)t._HeroSkinConfig, (object)skin, id)
        );
        // Filled while the names are checked, and read by the last loop of this method, so that
        // loop must stay behind this one.
        var owned = new HashSet<int>();
        foreach (var (table, row, id) in named)
        {
            Expect(t._entryConfig.GetInfo(id) != null, table, row, $"no entry {id}");
            owned.Add(id);
        }

        foreach (var perk in Enum.GetValues<Perk>())
            if (t._entryConfig.GetInfo((int)perk) == null)
                Faults.Add($"EntryConfig: no entry {(int)perk}, which is Perk.{perk}");
        // Pet skills have an enum of their own and are tied to it by skillTypeId, not by the key
        // of the row.
        foreach (var skill in t._petSkillConfig.Rows)
            Expect(
                Enum.IsDefined((PetPerk)skill.skillTypeId),
                t._petSkillConfig,
                skill,
                $"no PetPerk {skill.skillTypeId}"
            );

        foreach (var entry in t._entryConfig.lists)
        {
            // The first bound above the id decides, so the arms must stay in rising order. Entry
            // 6100 may be AddPower, AddHp or SkinUp, 7999 must be HeroSkill, 8000 LevelUp and 9000
            // LevelDown.
            Enums.EntryType[] kinds = entry.entryId switch
            {
                < FirstPlainEntry => [Enums.EntryType.Other],
                < FirstHeroEntry => [Enums.EntryType.AddPower, Enums.EntryType.AddHp, Enums.EntryType.SkinUp],
                < FirstBlessing => [Enums.EntryType.HeroSkill],
                < FirstCurse => [Enums.EntryType.LevelUp],
                _ => [Enums.EntryType.LevelDown],
            };
            // Only attack and HP in percent work by their row alone.
            Expect(
                entry.entryId is >= FirstPlainEntry and < FirstHeroEntry || Enum.IsDefined((Perk)entry.entryId),
                t._entryConfig,
                entry,
                $"entry {entry.entryId} is no Perk, so it would do nothing"
            );
            Expect(
                kinds.Contains(entry.type),
                t._entryConfig,
                entry,
                $"entry {entry.entryId} cannot be of type {(int)entry.type}"
            );
            // Blessings and curses come with the daily challenge.
            Expect(
                owned.Contains(entry.entryId) || entry.entryId >= FirstBlessing || !Enum.IsDefined((Perk)entry.entryId),
                t._entryConfig,
                entry,
                $"nobody has entry {entry.entryId}: a piece's entryList or a hero's skillList must name it"
            );
        }
    }

    /// <summary>
    /// Makes sure that whatever is sold for money has a row in PayConfig. The tables keep the pay
    /// id in different fields, some in their own id, so each loop tells Sold where to look. A new
    /// table with pay ids needs a loop here.
    /// </summary>
    void Payments()
    {
        foreach (var id in FixedPayIds.All)
            if (t._payConfig.GetInfo(id) == null)
                Faults.Add($"PayConfig: no pay id {id}");

        foreach (var row in t._foundationConfig.lists)
            Sold(t._foundationConfig, row, row.silverPayId, row.goldPayId);
        foreach (var row in t._monthConfig.lists)
            Sold(t._monthConfig, row, row.payId);
        foreach (var row in t._TryEpqtConfig.lists)
            Sold(t._TryEpqtConfig, row, row.payId_normal, row.payId_discount);
        foreach (var row in t._stageGiftConfig.lists)
            Sold(t._stageGiftConfig, row, row.id);
        foreach (var row in t._activityGiftConfig.lists)
            Sold(t._activityGiftConfig, row, row.id);
        foreach (var row in t._timeGiftConfig.lists)
            Sold(t._timeGiftConfig, row, row.id);
        foreach (var row in t._piggyBankConfig.lists)
            Sold(t._piggyBankConfig, row, row.id);
        foreach (var row in t._DaysGiftConfig.lists)
            Sold(t._DaysGiftConfig, row, row.id);
        foreach (var row in t.vipLevelConfig.lists)
            Sold(t.vipLevelConfig, row, row.f_gift_id);
        // The price is a pay id only in rows that are paid with money, so the other rows must be
        // filtered out before the lookup.
        foreach (var row in t._InvestConfig.lists.Where(row => row.payType == InvestPayType.Money))
            Sold(t._InvestConfig, row, row.price);
        foreach (var row in t._surprisedBoxConfig.lists.Where(row => row.f_type == 2))
            Sold(t._surprisedBoxConfig, row, row.f_box_id);
        // Checked both ways: a gift for money needs a price, and any other gift must have none
        // under its id.
        foreach (var row in t._giftConfig.lists)
            if (row.payType == GiftPayType.Money)
                Sold(t._giftConfig, row, row.id);
            else
                Expect(
                    t._payConfig.GetInfo(row.id) == null,
                    t._giftConfig,
                    row,
                    $"{row.id} costs nothing, but has a price"
                );

        // The two packs bought singly must cost exactly their sum, and both together strictly
        // less. With packs at 2 and 3, the first price must be 5 and the second below 5.
        var singly = t._payConfig.PriceOf(FixedPayIds.BothNewPlayerPacksSingly);
        if (
            singly != FixedPayIds.NewPlayerPacks.Sum(t._payConfig.PriceOf)
            || t._payConfig.PriceOf(FixedPayIds.BothNewPlayerPacks) >= singly
        )
            Faults.Add("PayConfig: 1498 must be the sum of 1401 and 1402, and 1499 less");

        // Tests only that the pay id exists. The form of the price is tested in Form.
        void Sold(AbstractConfig table, object row, params int[] ids)
        {
            foreach (var id in ids)
                Expect(t._payConfig.GetInfo(id) != null, table, row, $"no pay id {id}");
        }
    }

    /// <summary>
    /// Checks first that every loot row that enemies, stages, the code and usable items ask for
    /// exists, then that the content of each loot row can be drawn.
    /// </summary>
    void Loot()
    {
        foreach (var enemy in t._enemyConfig.lists)
        foreach (var id in enemy.dropList)
            Expect(t._probabilityConfig.GetInfo(id) != null, t._enemyConfig, enemy, $"no loot row {id}");
        foreach (var table in new[] { t._stageConfig, t._dailyStageConfig, t._boxStageConfig })
        foreach (var stage in table.lists)
        {
            Expect(
                t._probabilityConfig.GetInfo(stage.boxProbabilityId) != null,
                table,
                stage,
                $"no loot row {stage.boxProbabilityId}"
            );
            // The field counts in the box stage table alone; for the other two the first half is
            // true and the lookup is skipped.
            Expect(
                table != t._boxStageConfig || t._probabilityConfig.GetInfo(stage.boxStageDropId) != null,
                table,
                stage,
                $"no loot row {stage.boxStageDropId}"
            );
        }
        // Loot rows that are asked for by a constant and not by a table cell. Range takes a count
        // and not an end, hence the + 1 that keeps the last gem row in. The two loot bags use
        // their item id as the number of their loot row.
        int[] named =
        [
            .. Enumerable.Range(LootRow.FirstOfGems, LootRow.LastOfGems - LootRow.FirstOfGems + 1),
            LootRow.SmallTreasure,
            LootRow.TreasureBox,
            LootRow.Crate,
            Item.LootBag,
            Item.HeavyLootBag,
        ];
        foreach (var id in named)
            if (t._probabilityConfig.GetInfo(id) == null)
                Faults.Add($"ProbabilityConfig: no row {id}");
        // An item of type Employ opens the loot row that has its own id. If that row could yield
        // the item again, by itself or through other such items, opening it might go on without
        // end.
        foreach (var item in t._itemConfig.lists.Where(item => item.useType == Enums.UseType.Employ))
            Expect(
                t._probabilityConfig.GetInfo(item.itemId) != null && !LeadsBack(item.itemId, item.itemId, 0),
                t._itemConfig,
                item,
                $"{item.itemId} needs a loot row that does not lead back to it"
            );

        foreach (var row in t._probabilityConfig.lists)
        {
            // An empty list sums to 0 as well, so this finds rows without content and rows whose
            // weights are all 0.
            Expect(
                row.content.itemList.Sum(item => item.weight) > 0,
                t._probabilityConfig,
                row,
                "nothing can be drawn"
            );
            // Item 0 has no row in ItemConfig and is let through, except in a loot row whose
            // number is itself a battle item. Any other item must exist and be fit either to give
            // or for battle.
            foreach (var item in row.content.itemList)
                Expect(
                    item.itemId == 0
                        ? !IsBattleItem(row.index)
                        : t._itemConfig.GetInfo(item.itemId) != null
                            && (IsGranted(item.itemId) || IsBattleItem(item.itemId)),
                    t._probabilityConfig,
                    row,
                    $"no item {item.itemId}"
                );
        }

        // Follows only items that are opened in their turn. If A yields B and B yields A, the call
        // for B at step 1 meets the start and returns true. The limit is for circles that miss the
        // start, such as A to B to B, which would recurse until the stack overflows. They count as
        // leading back, and so does an honest chain of more than 20 steps.
        bool LeadsBack(int from, int start, int steps) =>
            steps > 20
            || (t._probabilityConfig.GetInfo(from)?.content.itemList ?? [])
                .Where(item => t._itemConfig.GetInfo(item.itemId)?.useType == Enums.UseType.Employ)
                .Any(item => item.itemId == start || LeadsBack(item.itemId, start, steps + 1));
    }

    /// <summary>
    /// Matched against "Type.field" and tied to the end, so the name of the type cannot cause a
    /// match. A new item field with another ending goes unchecked unless ItemsIn knows its type.
    /// </summary>
    [GeneratedRegex("([iI]temId|[pP]ieceId|keyId|equipId|costId|scoreId)$")]
    private static partial Regex ItemField();

    /// <summary>
    /// Case is ignored so that desLanguageId fits as well as languageId. The match needs only the
    /// ending.
    /// </summary>
    [GeneratedRegex("(name|des|mes|language)Id$", RegexOptions.IgnoreCase)]
    private static partial Regex TextField();

    /// <summary>
    /// Takes a single digit as the number and skips whatever follows it up to the closing brace.
    /// </summary>
    [GeneratedRegex(@"\{(\d)[^}]*\}")]
    private static partial Regex Argument();

    /// <summary>
    /// Accepts a point or a comma before the decimals: both "12.5%" and "12,5%" are found whole.
    /// </summary>
    [GeneratedRegex(@"\d+([.,]\d+)?%")]
    private static partial Regex Percentage();

    /// <summary>
    /// At least one pair, none empty and none inside another: "a [b] c" fits, while "a b", "[]" and
    /// "[a[b]]" do not.
    /// </summary>
    [GeneratedRegex(@"^[^\[\]]*(\[[^\[\]]+\][^\[\]]*)+$")]
    private static partial Regex Marked();
}
