/*
 * Checks the config tables in t against the rules that the account side of the game relies on, and
 * changes none of them. Each method takes one subject and walks its tables. A broken rule that
 * belongs to a row goes through Expect with the table, the row and a message, while one that
 * belongs to a whole table or to a missing row is added to Faults as text. The methods hand
 * nothing to each other, so their order does not matter to the rules. Several checks look both
 * ways: that rows point at something that exists, and that everything needed has a row.
 */
namespace Tables;

// Checks of what an account owns and earns: heroes, gear, talents, pets, draws and tasks.
public partial class ContentCheck
{
    // Quality, and the plus behind it, of each rung from 1 on.
    static readonly (int Quality, int Plus)[] ladder =
    [
        (0, 0),
        (1, 0),
        (2, 0),
        (3, 0),
        (4, 0),
        (4, 1),
        (4, 2),
        (5, 0),
        (5, 1),
        (5, 2),
        (5, 3),
        (6, 0),
        (6, 1),
        (6, 2),
        (6, 3),
        (6, 4),
    ];

    /// <summary>
    /// Checks that heroes, their skins and the hero levels fit together. HeroSources looks at where
    /// heroes and skins come from.
    /// </summary>
    void Heroes()
    {
        var table = t._heroConfig;
        if (table.GetInfo(Item.FirstHero) == null)
            Faults.Add($"HeroConfig: no hero {Item.FirstHero}");
        foreach (var hero in table.lists)
        {
            // The four lists run in parallel, one place for each grade, so a value missing from
            // one would leave a grade without its limit, cost or skill.
            Expect(
                hero.heroGrade.Count == hero.levelLimit.Count
                    && hero.heroGrade.Count == hero.costNum.Count
                    && hero.heroGrade.Count == hero.skillList.Count,
                table,
                hero,
                "all four lists need one value for each grade"
            );
            // Pairs each limit with the next one, so 10, 20, 20 fails at its second pair. Equal
            // neighbours are not allowed; a list of one value has no pairs and passes.
            Expect(
                hero.levelLimit.Zip(hero.levelLimit.Skip(1)).All(pair => pair.First < pair.Second),
                table,
                hero,
                "levelLimit must rise"
            );
            Expect(
                t._HeroSkinConfig.GetHeroSkinIdList(hero.heroId).Count > 0,
                table,
                hero,
                "the hero has nothing to wear"
            );
        }
        // The other direction of the check above: a skin must belong to a hero that exists.
        foreach (var skin in t._HeroSkinConfig.lists)
            Expect(table.GetInfo(skin.heroId) != null, t._HeroSkinConfig, skin, $"no hero {skin.heroId}");
        foreach (var level in t._heroLevelConfig.lists)
            Expect(
                level.hero_power > 0 && level.hero_hp > 0,
                t._heroLevelConfig,
                level,
                "the hero would enter a run dead"
            );
    }

    // A hero without tokens never leaves his first grade, and a skin that nothing hands out is only a picture.
    void HeroSources()
    {
        // Gathers every item id that ItemsIn finds in the cells of the tables. The hero, skin and
        // icon tables are left out because an id that stands there does not count as a way to get
        // it; with them in, a hero's own row could vouch for its piece.
        var granted = Cells()
            .Where(cell => cell.Table is not (HeroConfig or HeroSkinConfig or PalyerIconConfig))
            .SelectMany(cell => ItemsIn(cell.Field.GetValue(cell.Row), $"{cell.Row.GetType().Name}.{cell.Field.Name}"))
            .ToHashSet();
        foreach (var hero in t._heroConfig.lists)
            Expect(
                granted.Contains(hero.pieceId),
                t._heroConfig,
                hero,
                $"nothing grants piece {hero.pieceId}, which unlocks and promotes hero {hero.heroId}"
            );
        // The first skin of each hero in table order is exempt, so of three skins the second and
        // third are checked. Either the skin itself or its piece is enough.
        foreach (var skin in t._HeroSkinConfig.lists.GroupBy(skin => skin.heroId).SelectMany(skins => skins.Skip(1)))
            Expect(
                granted.Contains(skin.skinId) || granted.Contains(skin.skinPieceId),
                t._HeroSkinConfig,
                skin,
                $"nothing grants skin {skin.skinId} or its piece {skin.skinPieceId}"
            );
    }

    /// <summary>
    /// Checks each design of gear as a ladder of 15 rungs, then the weapons on trial. The id holds
    /// both parts: 10203 is rung 3 of design 102.
    /// </summary>
    void Equipment()
    {
        var table = t._equipmentConfig;
        // GroupBy keeps the table order within a design, and the checks below rely on it: rows
        // that are out of order show up as wrong rungs.
        foreach (var design in table.lists.GroupBy(piece => piece.equipmentId / 100))
        {
            var pieces = design.ToList();
            for (var i = 0; i < pieces.Count; i++)
            {
                var piece = pieces[i];
                var rung = i + 1;
                // Rungs count from 1 without gaps. The ladder has 16 entries, but its entry 0 only
                // fills the place, so that a rung can be used directly as index; 15 is the last
                // valid rung.
                Expect(
                    piece.equipmentId % 100 == rung && rung < ladder.Length,
                    table,
                    piece,
                    $"rung {rung} of this design belongs here"
                );
                // Leaves before ladder[rung] would run past the end. The surplus row has been
                // reported just above, and the count after the loop reports the design too.
                if (rung >= ladder.Length)
                    break;
                // Rung 5, for example, must be quality 4 with plus 1, and rung 7 quality 5 with no
                // plus.
                Expect(
                    ((int)piece.quality, piece.qualityLevel) == ladder[rung],
                    table,
                    piece,
                    $"rung {rung} is of quality {ladder[rung].Quality} +{ladder[rung].Plus}"
                );
                Expect(piece.bodyIndex is >= 1 and <= 9, table, piece, "designs are numbered from 01 to 09");
                // Only a weapon brings a skill into a run, and it must be one that
                // IsEquipmentWeapon accepts; other gear must hold 0.
                Expect(
                    piece.type == Enums.EquipmentType.Weapon
                        ? IsEquipmentWeapon(piece.rougouSkillId)
                        : piece.rougouSkillId == 0,
                    table,
                    piece,
                    "rougouSkillId must be 0, or for a weapon one that CardRules.FromGear names"
                );
                // The first rung has nothing below it to compare with.
                if (i == 0)
                    continue;
                var below = pieces[i - 1];
                // The entries of the piece below must come first and in the same order; new ones
                // may only be added at the end.
                Expect(
                    piece.entryList.Take(below.entryList.Count).SequenceEqual(below.entryList),
                    table,
                    piece,
                    "a better piece keeps the entries of the one below"
                );
                // These are the rungs above the first at which the ladder moves to a new quality.
                // At a rung that only raises the plus, such as 5, the count must stay the same. A
                // change to the ladder needs a change here.
                Expect(
                    piece.entryList.Count == below.entryList.Count + (rung is 2 or 3 or 4 or 7 or 11 ? 1 : 0),
                    table,
                    piece,
                    "a new entry comes at rungs 2, 3, 4, 7 and 11"
                );
                // Equal values pass, so a rung may leave any of the three as it was.
                Expect(
                    piece.maxLevel >= below.maxLevel
                        && piece.baseValue >= below.baseValue
                        && piece.upValue >= below.upValue,
                    table,
                    piece,
                    "a better piece is worth less than the one below"
                );
            }
            // Catches a design that stops early, which the loop cannot see because each of its
            // rows may be right.
            if (pieces.Count != ladder.Length - 1)
                Faults.Add($"EquipmentConfig: design {design.Key} has {pieces.Count} rungs");
        }
        // Needed on its own, since the loop below passes an empty table without a word.
        if (t._TryEpqtConfig.lists.Count == 0)
            Faults.Add("TryEpqtConfig: nothing to try");
        foreach (var trial in t._TryEpqtConfig.lists)
            Expect(
                table.GetInfo(trial.equipId)?.type == Enums.EquipmentType.Weapon,
                t._TryEpqtConfig,
                trial,
                "only weapons can be tried"
            );
    }

    /// <summary>
    /// Checks the shape of the talent page, the chain of talents, and that a new player can pay for
    /// the first row.
    /// </summary>
    void Talents()
    {
        var table = t._talentConfig;
        // GetMaxInfoLevel gives at least 1, so an empty table is still reported for level 1. A
        // level in the middle without talents is reported too.
        for (var level = 1; level <= table.GetMaxInfoLevel(); level++)
        {
            if (table.GetInfo(TalentLine.Ordinary, level).Count != 3)
                Faults.Add($"TalentConfig: level {level} needs three ordinary talents");
            if (table.GetInfo(TalentLine.Main, level).Count > 1)
                Faults.Add($"TalentConfig: level {level} has two main talents");
        }
        foreach (var talent in table.lists)
        {
            // The chain follows the ids: 1001 and 2001 start their lines with 0, 1002 must name
            // 1001, and 2002 must name 2001.
            Expect(
                talent.beforeId
                    == (talent.index is TalentLine.FirstOrdinary or TalentLine.FirstMain ? 0 : talent.index - 1),
                table,
                talent,
                "the talent before it must be the one above"
            );
            Expect(
                talent.itemId is Item.Gold or Item.TalentPoints,
                table,
                talent,
                "talents cost gold or talent points"
            );
            // Ordinary talents pass at once, because their attributeType is not a TalentPerk.
            Expect(
                talent.talentType != TalentLine.Main || Enum.IsDefined((TalentPerk)talent.attributeType),
                table,
                talent,
                $"type {talent.attributeType} is no TalentPerk, so it would do nothing"
            );
        }
        // The reverse of the check above: each TalentPerk needs at least one main talent, or no
        // player could learn it.
        foreach (var perk in Enum.GetValues<TalentPerk>())
            if (!table.lists.Any(talent => talent.talentType == TalentLine.Main && talent.attributeType == (int)perk))
                Faults.Add($"TalentConfig: no main talent of type {(int)perk}, which is TalentPerk.{perk}");

        // The guide lets a new player learn these three even after giving up the first run at once.
        var gold = t
            ._commonConfig.m_Info.initialResources.Where(award => award.itemId == Item.Gold)
            .Sum(award => award.number);
        // The sum of all ordinary talents at level 1. Starting gold that equals it exactly is
        // enough.
        var price = table.GetInfo(TalentLine.Ordinary, level: 1).Sum(talent => talent.price);
        if (price > gold)
            Faults.Add($"TalentConfig: the first three talents cost {price}, a new player has {gold}");
    }

    /// <summary>
    /// Checks pets, their levels, the essence tree and the pet boxes.
    /// </summary>
    void Pets()
    {
        var table = t._petConfig;
        foreach (var pet in table.lists)
        {
            // The pattern wants exactly two values: 1, 3 passes, while 3, 1 and 1, 0 and a list of
            // three fail.
            Expect(pet.composeMats is [1 or 2, > 0], table, pet, "composeMats is rule 1 or 2 and a number");
            Expect(
                t._PetAtkSkillConfig.lists.Exists(skill => skill.skillId == pet.audioSkillId),
                table,
                pet,
                $"no attack skill {pet.audioSkillId}"
            );
        }
        // Asked once for each form, however many qualities of it the table lists.
        foreach (var form in table.lists.Select(pet => pet.formId).Distinct())
            if (table.GetInfo(form, Enums.PetQuality.Orange, 0) == null)
                Faults.Add($"PetConfig: form {form} has no orange pet for the golden egg");
        // Otherwise every reset of a pet would make essence out of nothing.
        Expect(
            t._petLevelConfig.lists[0].pieceValue == 0,
            t._petLevelConfig,
            t._petLevelConfig.lists[0],
            "the first level costs nothing"
        );
        // Six branches share the volume, so 12 gives each of them 2. Zero divides evenly as well,
        // which is why the lower bound is stated.
        foreach (var level in t._TreeConfig.lists)
            Expect(
                level.volume >= 6 && level.volume % 6 == 0,
                t._TreeConfig,
                level,
                "volume must fill six branches evenly"
            );
        foreach (var box in t._petBoxConfig.lists)
        {
            Expect(box.lockTime >= 720, t._petBoxConfig, box, "lockTime must be 720 at least");
            // Boxes with ids below the silver one are exempt from this rule.
            Expect(
                box.boxId < Item.SilverBox || box.guaranteeTimes > 1,
                t._petBoxConfig,
                box,
                "guaranteeTimes must be above 1"
            );
            Expect(
                box.showProbabilyList_Eq.Count >= 4 && box.showProbabilyList_Pet.Count >= 4,
                t._petBoxConfig,
                box,
                "four chances are shown"
            );
        }
        // The loop above sees only rows that exist, so a missing box has to be looked for by its
        // id.
        foreach (var id in new[] { Item.SilverBox, Item.GoldenBox })
            if (t._petBoxConfig.GetInfo(id) == null)
                Faults.Add($"PetBoxConfig: no box {id}");
    }

    /// <summary>
    /// Checks the raffle, the wheel, the chests and the loot of box stages.
    /// </summary>
    void Chance()
    {
        var raffle = t._NewRaffleConfig;
        // Rounds are asked for by number from 1, so a gap in the numbering shows up as a round
        // with too few slots.
        for (var round = 1; round <= raffle.GetMaxRoundIndex(); round++)
        {
            var slots = raffle.GetInfoList(round);
            if (slots.Count != 12 || slots.Count(slot => slot.jackpotId == 1) != 1)
                Faults.Add($"NewRaffleConfig: round {round} needs 12 slots, one of them the jackpot");
        }
        if (t._turntableConfig.lists.Count != 6)
            Faults.Add("TurntableConfig: the wheel needs six rows");
        // The chances are kept as text and must be whole numbers that add up to exactly 100.
        foreach (var chest in t._boxConfig.lists)
            Expect(chest.showProbabilyList.Sum(int.Parse) == 100, t._boxConfig, chest, "the chances do not make 100");
        // A stage whose drop id has no row is passed over here. In the pattern "and" binds before
        // "or", so an item is either 0 or lies between the wooden box and the last timed one, both
        // included.
        foreach (var stage in t._boxStageConfig.lists)
            if (t._probabilityConfig.GetInfo(stage.boxStageDropId) is { } loot)
                Expect(
                    loot.content.itemList.TrueForAll(item =>
                        item.itemId is 0 or >= Item.WoodenBox and <= Item.LastTimedBox
                    ),
                    t._probabilityConfig,
                    loot,
                    "a box stage gives boxes only"
                );
    }

    /// <summary>
    /// Checks that tasks can earn their rewards, that goals and privileges grow, and that each
    /// stage has the rows it needs.
    /// </summary>
    void Progress()
    {
        var info = t._commonConfig.m_Info;
        if (info.waterTime.Sum() < 4)
            Faults.Add("CommonConfig: the tree asks for four waterings a day");

        // Tasks of tab 1 are left out, so the last daily reward must be within reach of the others
        // alone. For instance, 90 points fail against a reward at 100.
        var points = t._dailyTaskConfig.lists.Where(task => task.taskTab != 1).Sum(task => task.award.number);
        // The last row stands for the highest goal, which holds because ExpectRise checks the
        // order of this table below.
        var last = t._dailyRewardConfig.lists[^1];
        Expect(points >= last.value, t._dailyRewardConfig, last, $"free tasks give only {points} points");
        // The same test for the seven-day tasks, but here all of them count.
        var score = t._sevenTaskConfig.lists.Sum(task => task.scoreNum);
        var top = t._sevenRewardConfig.lists[^1];
        Expect(score >= top.scoreNum, t._sevenRewardConfig, top, $"all tasks give only {score} points");
        ExpectRise(t._dailyRewardConfig, t._dailyRewardConfig.lists, row => row.value, "value");
        ExpectRise(t._sevenRewardConfig, t._sevenRewardConfig.lists, row => row.scoreNum, "scoreNum");
        // Each task type is a chain of its own, sorted by taskIndex first, so the rows of a chain
        // may stand anywhere in the table.
        foreach (var chain in t._achievementConfig.lists.GroupBy(row => row.taskType))
            ExpectRise(t._achievementConfig, chain.OrderBy(row => row.taskIndex), row => row.value, "value");
        // No sorting here: the rows of one taskId must already stand in rising order in the table.
        foreach (var chain in t._NewRaffleTaskConfig.lists.GroupBy(row => row.taskId))
            ExpectRise(t._NewRaffleTaskConfig, chain, row => row.value, "value");
        foreach (var chain in t._SevenTargetConfig.lists.GroupBy(row => row.taskType))
            ExpectRise(t._SevenTargetConfig, chain.OrderBy(row => row.unit), row => row.value, "value");

        var vip = t.vipLevelConfig;
        if (vip.lists.Count != 5)
            Faults.Add("VIPLevelConfig: five levels are needed");
        // Compares each level with the one below, so it starts at the second. If a level grants
        // privilege 3 with 2, the next must grant privilege 3 with 2 or more; new privileges may
        // join freely.
        for (var i = 1; i < vip.lists.Count; i++)
            foreach (var before in vip.lists[i - 1].f_privilege)
                Expect(
                    vip.lists[i].f_privilege.Exists(now => now.id == before.id && now.num >= before.num),
                    vip,
                    vip.lists[i],
                    $"privilege {before.id} falls"
                );

        // Walks the stage numbers and not the rows of the other tables, so that a stage they leave
        // out is noticed.
        for (var stage = 1; stage <= t._stageConfig.MaxStageNum(); stage++)
        {
            if (t._goldBuyConfig.lists.Count(row => row.stageId == stage) != 3)
                Faults.Add($"GoldBuyConfig: stage {stage} needs three rows");
            if (!t._offlineConfig.lists.Exists(row => row.level == stage))
                Faults.Add($"OfflineConfig: no row for stage {stage}");
            // A stage without a reward row is not reported here. Where there is one, the number it
            // is found by must match its chapterId.
            if (t._stageRewardConfig.GetInfo(stage) is { } reward)
                Expect(reward.chapterId == stage, t._stageRewardConfig, reward, "row and stage must have one number");
        }
        // The rewards of stages 2 and 3 must be easy: a guide claims the first, and the second opens the piggy bank.
        foreach (var early in new[] { t._stageRewardConfig.GetInfo(2)!, t._stageRewardConfig.GetInfo(3)! })
            Expect(early.timeCondition <= 240, t._stageRewardConfig, early, "this reward must be easy");
        // Box stages are counted apart from the ordinary stages, and each needs exactly three
        // reward rows, one for each star.
        for (var stage = 1; stage <= t._boxStageConfig.MaxStageNum(); stage++)
            if (t._boxStageRewardConfig.GetInfoList(stage).Count != 3)
                Faults.Add($"BoxStageRewardConfig: box stage {stage} needs three stars");
    }
}
