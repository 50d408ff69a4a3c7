/*
 * Checks that the stages can be played from their first wave to their last. Waves works through
 * the waves of each stage in order and hands them to ClosedMap, which compares the map's size with
 * the distance at which enemies come. Enemies, Skills and Stories then look at the other tables a
 * run draws on, and partly at whether the enums agree with them. CardRules decides which weapons a
 * stage introduces and which come from gear, so a change there can turn into faults here.
 */
namespace Tables;

// Checks of what a run is made of: stages, waves, enemies, weapons, boosts and stories.
public partial class ContentCheck
{
    const float HeroSpeed = 14; // units a second
    /// <summary>
    /// TopLevel is the last level of a passive upgrade and the last weapon level whose card is
    /// checked. The spell alone goes on to LastSpellLevel; other weapons end at WeaponLevel.Red.
    /// </summary>
    const int TopLevel = 5,
        LastSpellLevel = 10;

    // How much more each camera of a wave shows.
    static readonly float[] cameraFactors = [1, 1, 1.1f, 1.2f, 1.35f, 1.6f];

    void Stages()
    {
        var stages = t._stageConfig;
        if (stages.MaxChapterNum() < 8)
            Faults.Add("StageConfig: eight chapters are needed");
        foreach (var stage in stages.lists)
        {
            // Integer division groups the stages: stage 3 gives 5 / 3 = 1 and 5 % 3 + 1 = 3, so
            // chapter 1, unit 3. Stage 4 gives 6 / 3 = 2 and 6 % 3 + 1 = 1, so chapter 2, unit 1.
            Expect(
                stage.chapterId == (stage.stageId + 2) / 3 && stage.unitId == (stage.stageId + 2) % 3 + 1,
                stages,
                stage,
                "three stages make a chapter"
            );
            Expect(
                stage.passAward.Exists(award => award.itemId == Item.Gold)
                    && stage.passAward.Exists(award => award.itemId == Item.Experience),
                stages,
                stage,
                "the reward must hold gold and experience"
            );
            // Weapons from gear, the plain gun and the spell become known in other ways, which
            // BecomesKnown lists.
            Expect(
                !stage.newSkillList.Exists(IsEquipmentWeapon)
                    && !stage.newSkillList.Contains((int)Enums.WeaponType.GunOrigin)
                    && !stage.newSkillList.Contains((int)Enums.WeaponType.MagicalSpell),
                stages,
                stage,
                "this weapon is not learnt in a stage"
            );
            // The opposite direction: a weapon that CardRules introduces in this stage must also
            // be in its list, or the two would disagree about when it appears.
            foreach (var weapon in CardRules.IntroducedBy(stage.stageId))
                Expect(
                    stage.newSkillList.Contains((int)weapon),
                    stages,
                    stage,
                    $"newSkillList must name {(int)weapon}: this stage introduces weapon {weapon}"
                );
        }
        Expect(
            stages.GetInfo(1)!.newSkillList.Count > 3,
            stages,
            stages.GetInfo(1)!,
            "the first stage needs four weapons to choose from"
        );

        // The normal stages run through this loop too. They equal themselves in the first test,
        // but need the test of the four challenge pairs.
        foreach (var table in new[] { stages, t._dailyStageConfig, t._boxStageConfig })
        foreach (var stage in table.lists)
        {
            var normal = stages.GetInfo(stage.stageId)!;
            Expect(
                (stage.bounds_x, stage.bounds_z, stage.fogColor) == (normal.bounds_x, normal.bounds_z, normal.fogColor),
                table,
                stage,
                $"bounds and fog must be those of stage {stage.stageId}"
            );
            Expect(stage.challengeInfoList.Count == 4, table, stage, "four challenge pairs are needed");
            Expect(
                table != t._boxStageConfig || stage.stageId == stage.chapterId,
                table,
                stage,
                "a box stage and its chapter have one number"
            );
        }
    }

    // The plain gun is held from the start, and the spell comes with its hero.
    bool BecomesKnown(Enums.WeaponType type) =>
        type is Enums.WeaponType.GunOrigin or Enums.WeaponType.MagicalSpell
        || t._stageConfig.lists.Exists(stage => stage.newSkillList.Contains((int)type))
        || t._equipmentConfig.Rows.Exists(piece => piece.rougouSkillId == (int)type);

    // The plain gun belongs to no piece: it is what a hero without a weapon holds.
    static bool IsEquipmentWeapon(int type) =>
        type != (int)Enums.WeaponType.GunOrigin && CardRules.FromGear.Contains((Enums.RougeOptionsType)type);

    void Waves()
    {
        var table = t._waveEnemyConfig;
        // One set for all three stage tables, so a wave may not be shared between a normal and a
        // daily stage either. The scores below are compared among normal stages only.
        var owners = new HashSet<int>();
        var scores = new HashSet<string>();
        foreach (var stages in new[] { t._stageConfig, t._dailyStageConfig, t._boxStageConfig })
        foreach (var stage in stages.lists)
        {
            // Range throws on a negative count. With an end before the start the count becomes 0,
            // and the stage gets its fault below instead of stopping the checks.
            var ids = Enumerable
                .Range(stage.startWaveId, Math.Max(0, stage.endWaveId - stage.startWaveId + 1))
                .ToList();
            // OfType drops the nulls of missing waves, so a count below that of the ids shows a
            // gap.
            var waves = ids.Select(table.GetInfo).OfType<WaveEnemyInfo>().ToList();
            Expect(
                waves.Count == ids.Count && waves.Count > 0,
                stages,
                stage,
                $"waves {stage.startWaveId} to {stage.endWaveId} are not all there"
            );
            // The first and the last wave are read next, which would throw on an empty list. The
            // fault is already recorded.
            if (waves.Count == 0)
                continue;
            foreach (var wave in waves)
                Expect(owners.Add(wave.id), table, wave, $"wave {wave.id} belongs to two stages");

            var (first, last) = (waves[0], waves[^1]);
            Expect(first.startRunTime == 0, table, first, "the first wave starts at 0");
            ExpectRise(table, waves, wave => wave.startRunTime, "starts at");
            // The start time is in seconds, so 300 is a whole minute and 290 is not.
            Expect(
                last is { behaviorId: WaveFormation.Bosses, warningId: WaveWarning.Boss }
                    && last.startRunTime % 60 == 0,
                table,
                last,
                "a stage ends with a boss wave at a whole minute"
            );
            // Both intervals of a wave together must be shorter than the time to the next start.
            // With starts at 0 and 30, intervals of 10 and 15 pass, while 15 and 15 fail because
            // the comparison is strict. The last wave has no successor and is not tested.
            for (var i = 1; i < waves.Count; i++)
                Expect(
                    waves[i - 1].interval + waves[i - 1].specialInterval
                        < waves[i].startRunTime - waves[i - 1].startRunTime,
                    table,
                    waves[i - 1],
                    "the next wave comes too early"
                );
            ClosedMap(stages, stage, waves);
            if (stages == t._stageConfig)
                Prefer(scores.Add(Score(waves)), stages, stage, "the same enemies come in the same order elsewhere");
        }

        // Goes over the table and not over the stages, so waves that no stage uses are checked as
        // well.
        foreach (var wave in table.lists)
        {
            foreach (var id in wave.ListEnemyId.Concat(wave.specialEnemyIdList))
                Expect(t._enemyConfig.GetInfo(id) != null, table, wave, $"no enemy {id}");
            Expect(wave.ListEnemyId.Count > 0, table, wave, "nobody comes");
            Expect(
                wave.ListEnemyId.Count == wave.ListEnemyNum.Count
                    && wave.specialEnemyIdList.Count == wave.specialEnemyNumList.Count,
                table,
                wave,
                "each kind needs its number"
            );
            Expect(!wave.ListEnemyId.Exists(IsBoss), table, wave, "a boss is no common enemy");
            // The count is tested first because TrueForAll is true for an empty list, which would
            // let a boss wave without a boss pass.
            Expect(
                wave.behaviorId == WaveFormation.Bosses
                    ? wave.specialEnemyIdList.Count > 0 && wave.specialEnemyIdList.TrueForAll(IsBoss)
                    : !wave.specialEnemyIdList.Exists(IsBoss),
                table,
                wave,
                "bosses come with behaviour 4, nobody else does"
            );
            // The number is an index into cameraFactors, so a new camera needs a factor there.
            Expect(
                wave.cameraParamId >= 0 && wave.cameraParamId < cameraFactors.Length,
                table,
                wave,
                $"no camera {wave.cameraParamId}"
            );
            Expect(
                wave.pullEnemyDistance > wave.spawnerVector2.Y,
                table,
                wave,
                "enemies would be pulled back as soon as they come"
            );
            Prefer(wave.ListEnemyNum.Sum() <= 180, table, wave, $"{wave.ListEnemyNum.Sum()} enemies at once are many");
        }

        // An enemy without a row counts as no boss.
        bool IsBoss(int id) => t._enemyConfig.GetInfo(id)?.type == Enums.EnemyType.Boss;

        // Who comes when and how. A chapter's enemies are the last two digits of their numbers, whatever they look like.
        string Score(List<WaveEnemyInfo> waves) =>
            string.Join(
                '/',
                waves
                    .Where(wave => wave.behaviorId != WaveFormation.Bosses)
                    .Select(wave => $"{Roles(wave.ListEnemyId)} {Roles(wave.specialEnemyIdList)} in {wave.behaviorId}")
            );

        // Enemies 103 and 203 both become 3, so two stages with the same roles in another
        // chapter's looks count as alike.
        static string Roles(List<int> enemies) => string.Join(',', enemies.Select(id => id % 100));
    }

    /// <summary>
    /// Tests whether the corner of a map that is closed on both axes lies beyond the ring on which
    /// enemies come. The waves must be given in their order, because a camera holds until a later
    /// wave changes it.
    /// </summary>
    void ClosedMap(StageConfig stages, StageInfo stage, List<WaveEnemyInfo> waves)
    {
        var (x, z) = (stage.bounds_x, stage.bounds_z);
        // A bound of 0 means that the map is open on that axis. A map with one open side is a
        // corridor: it gets this remark at most, and the tests below are left out.
        Prefer(x is 0 or >= 100 && z is 0 or >= 100, stages, stage, "a corridor under 100 can hardly be won");
        if (x == 0 || z == 0)
            return;
        // Half the shorter side, less a margin of 5, times about the root of 2 gives the way to
        // the corner of a square. A map of 120 by 200 gives (60 - 5) * 1.41 = 77.55.
        var corner = (Math.Min(x, z) / 2f - 5) * 1.41f;
        var (camera, ring) = (1, 0f);
        foreach (var wave in waves)
        {
            // Camera 0 keeps the camera of the wave before. Min keeps a number past the end from
            // breaking the index below; Waves reports such a number itself.
            if (wave.cameraParamId > 0)
                camera = Math.Min(wave.cameraParamId, cameraFactors.Length - 1);
            // Keeps the widest ring of the whole stage. A spawn distance of 40 under camera 4
            // gives 40 * 1.35 = 54, which lies within the corner of 77.55 above.
            ring = Math.Max(ring, wave.spawnerVector2.X * cameraFactors[camera]);
        }
        Expect(corner > ring, stages, stage, $"enemies come at {ring}, the corner is at {corner}");
        foreach (var wave in waves)
            Expect(
                !wave
                    .ListEnemyId.Concat(wave.specialEnemyIdList)
                    .Any(id => t._enemyConfig.GetInfo(id)?.type == Enums.EnemyType.Punch),
                t._waveEnemyConfig,
                wave,
                "a closed map has no room for chargers"
            );
    }

    void Enemies()
    {
        var table = t._enemyConfig;
        // The doors of a boss let out enemy 1, unless enemies.txt names another.
        if (table.GetInfo(1)?.type != Enums.EnemyType.Normal)
            Faults.Add("EnemyConfig: enemy 1 must be a common one");
        // The greatest speed factor of any wave is held against each enemy, even one that this
        // wave does not send. At a speed of 10 a factor of 1.3 gives 13, below HeroSpeed, while
        // 1.5 gives 15 and fails.
        var fastest = t._waveEnemyConfig._list.Max(wave => wave.speedIncreased);
        // Bosses stand in the special lists, so both lists are needed to know who is ever sent.
        var sent = t
            ._waveEnemyConfig.lists.SelectMany(wave => wave.ListEnemyId.Concat(wave.specialEnemyIdList))
            .ToHashSet();
        foreach (var enemy in table.lists)
        {
            Expect(sent.Contains(enemy.index), table, enemy, $"no wave sends enemy {enemy.index}");
            Expect(enemy.hp > 0 && enemy.power > 0, table, enemy, "HP and power must be above 0");
            Expect(
                enemy.type != Enums.EnemyType.Normal
                    || enemy.dropList.Exists(row => row is >= LootRow.FirstOfGems and <= LootRow.LastOfGems),
                table,
                enemy,
                "common enemies must leave gems"
            );
            Expect(
                enemy.type is not (Enums.EnemyType.Normal or Enums.EnemyType.Special)
                    || enemy.speed * fastest < HeroSpeed,
                table,
                enemy,
                "nobody can walk away from it"
            );
        }
    }

    /// <summary>
    /// Checks the weapons, then the passive upgrades, against their enums and against each other.
    /// Faults that belong to no single row, such as a missing level, go straight to Faults.
    /// </summary>
    void Skills()
    {
        var weapons = t._weaponSkillConfig;
        // Cards and weapons are cast into each other by number, so both enums must have the same
        // members. This loop finds cards without a weapon and the next one weapons without a card.
        // Members from AddPower on are no weapons and are skipped.
        foreach (var card in Enum.GetValues<Enums.RougeOptionsType>())
            if (card < Enums.RougeOptionsType.AddPower && !Enum.IsDefined((Enums.WeaponType)card))
                Faults.Add($"Enums.RougeOptionsType.{card} needs a member {card} = {(int)card} in Enums.WeaponType");
        foreach (var type in Enum.GetValues<Enums.WeaponType>())
        {
            if (!Enum.IsDefined((Enums.RougeOptionsType)type))
                Faults.Add($"weapon {type} is never offered: Enums.RougeOptionsType needs {type} = {(int)type} too");
            if (!BecomesKnown(type))
                Faults.Add(
                    $"nothing makes weapon {type} known: name {(int)type} in a newSkillList of StageConfig, or in a rougouSkillId of EquipmentConfig"
                );
            // FindAll keeps the order of the table, so the rise is tested in the order in which
            // the rows stand.
            var levels = weapons.lists.FindAll(row => row.type == type);
            var needed = type == Enums.WeaponType.MagicalSpell ? LastSpellLevel : WeaponLevel.Red;
            // A wrong count does not end the checks of this weapon, which is why the slice below
            // is cut to the rows that are there.
            if (levels.Count != needed)
                Faults.Add($"WeaponSkillConfig: {type} needs {needed} levels, not {levels.Count}");
            // The great spells above the red form are weapons of their own.
            ExpectRise(
                weapons,
                levels[..Math.Min(levels.Count, WeaponLevel.Red)],
                row => row.attactPower,
                "hit",
                false
            );
            var pair = t._skillCollectConfig.lists.Find(row => row.skillId == (int)type);
            // Without a row, its reward is announced and can never be claimed. The plain gun has none to give.
            if (pair == null && type != Enums.WeaponType.GunOrigin)
                Faults.Add($"weapon {type} is missing in the album: SkillCollectConfig needs a row for {(int)type}");
            foreach (var row in levels)
            {
                // Every level must name the same upgrade as the first row, since the album pairs a
                // weapon with only one.
                Expect(
                    Enum.IsDefined((Enums.AttributeType)row.redMust) && row.redMust == levels[0].redMust,
                    weapons,
                    row,
                    $"redMust {row.redMust} must be a passive upgrade, and one for all levels"
                );
                Expect(
                    pair == null || pair.attributeId == row.redMust,
                    weapons,
                    row,
                    "the skill collection pairs it with another upgrade"
                );
                Expect(row.num >= 1 && row.limitCd > 0, weapons, row, "num and limitCd must be above 0");
                Expect(
                    row.exclusivesTab == (IsEquipmentWeapon((int)type) ? 1 : 0),
                    weapons,
                    row,
                    $"exclusivesTab must be 1 if CardRules.FromGear names {type}, and else 0"
                );
            }
        }
        // A missing level gives null, and two nulls are equal, so the fault also appears when
        // neither level is there.
        var tornado = Enums.WeaponType.Tornado;
        // The tornado is only made anew, and so only turns red, when the number of its whirlwinds changes.
        if (weapons.GetInfo(tornado, TopLevel)?.num == weapons.GetInfo(tornado, WeaponLevel.Red)?.num)
            Faults.Add("WeaponSkillConfig: the tornado's num must change at level 6");

        foreach (var type in Enum.GetValues<Enums.AttributeType>())
        {
            // Passive upgrades have no red form, so their levels end at TopLevel.
            var levels = t._attributeSkillConfig.listInfo.FindAll(row => row.type == type);
            if (levels.Count != TopLevel)
                Faults.Add($"AttributeSkillConfig: {type} needs {TopLevel} levels, not {levels.Count}");
            ExpectRise(t._attributeSkillConfig, levels, row => row.addNum, "addNum");
        }
    }

    void Stories()
    {
        ExpectRise(t._storyConfig, t._storyConfig.lists, line => line.index, "number");
        // Several lines may belong to one stage, so equal neighbours are allowed here, though not
        // for the index above.
        ExpectRise(t._storyConfig, t._storyConfig.lists, line => line.chapterId, "stage", strict: false);
        foreach (var line in t._storyConfig.lists)
        {
            // Despite its name, chapterId is used as a stage number: IntroducedBy gets a stageId
            // in Stages.
            Expect(
                line.type != Enums.StoryType.FirstSkillSelect || CardRules.IntroducedBy(line.chapterId).Count > 0,
                t._storyConfig,
                line,
                $"a story at the first pick speaks of new weapons, and stage {line.chapterId} introduces none"
            );
            Prefer(
                line.type != Enums.StoryType.GameStart,
                t._storyConfig,
                line,
                "a story at the start delays the free first card"
            );
            // The values 0 and 1 pass without a lookup; any other must be an item.
            Expect(
                line.creatPropId is 0 or 1 || t._itemConfig.GetInfo(line.creatPropId) != null,
                t._storyConfig,
                line,
                $"no item {line.creatPropId} to appear"
            );
        }
    }
}
