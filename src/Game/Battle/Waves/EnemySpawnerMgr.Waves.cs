/*
 * Takes a wave from its warning to its end and puts its enemies around the hero. RunWave copies
 * the wave's settings, waits, spawns the ordinary enemies, then sends any special ones as packs, a
 * ring or bosses. Once it has set spawnerState to Keeping, KeepCount replaces missing enemies and,
 * when nextWaveTime is reached, calls EndWave, which starts the next wave or checks for victory.
 * These spawns go through Spawn, which adds to m_enemyList, the list that CountOf reads.
 */
using System.Numerics;
using Engine;
using Tables;

namespace Game;

// Waves, their formations, and the numbers that are kept up.
public sealed partial class EnemySpawnerMgr
{
    const int HordeText = 1022019,
        BossText = 1022020;

    /// <summary>
    /// Volleys turn by 90 degrees each, so four of them close the circle round the hero.
    /// </summary>
    const int PackVolleys = 4;
    const float PackSeconds = 5,
        ThirdChallengeExtra = 0.2f; // share of more enemies

    void StartWave() => Start(RunWave());

    IEnumerator<Wait> RunWave()
    {
        // Held for the whole routine: curWave may move on during the waits below, and the special
        // enemies must still be this wave's.
        var wave = Wave;
        Warn(wave.warningId);
        spawnVector2 = wave.spawnerVector2;
        checkInterval = wave.checkInterval;
        pullEnemyIntervial = wave.pullEnemyIntervial;
        pullEnemyDistance = wave.pullEnemyDistance;
        if (wave.cameraParamId > 0)
            cameraParamId = wave.cameraParamId;
        yield return Wait.Game(wave.interval);

        // The size must be set before the candidates are refreshed, because it scales the inner
        // ring that they have to lie outside.
        spawnSize = BattleCamera.SetCameraSize(wave.cameraParamId);
        RefreshCandidates();
        for (var kind = 0; kind < wave.ListEnemyId.Count; kind++)
            SpawnSome(wave.ListEnemyId[kind], wave.ListEnemyNum[kind]);
        // During a boss wave nobody is replaced until the last boss has died.
        if (wave.specialEnemyIdList.Count == 0 || wave.behaviorId != WaveFormation.Bosses)
            spawnerState = SpawnerState.Keeping;
        // curWave counts from 1 and the list from 0, so index curWave is the following wave: in
        // wave 1 it reads the second entry. The last wave has no follower and uses its own start
        // time. No wait may come between Keeping and this line, or KeepCount would act on the old
        // time.
        nextWaveTime = curWave < maxWave ? listWaveEnemyInfo[curWave].startRunTime : wave.startRunTime;
        if (wave.specialEnemyIdList.Count == 0)
            yield break;

        yield return Wait.Game(wave.specialInterval);
        switch (wave.behaviorId)
        {
            case WaveFormation.Packs:
                Start(SendPacks(wave, startAngle: -45));
                break;
            case WaveFormation.PacksAside:
                Start(SendPacks(wave, startAngle: -90));
                break;
            case WaveFormation.Ring:
                SendRing(wave);
                break;
            case WaveFormation.Bosses:
                Start(SendBosses(wave));
                break;
        }
    }

    static void Warn(int warningId)
    {
        if (warningId is WaveWarning.Horde or WaveWarning.Boss)
        {
            BattleScreens.CreateEnemyWarning(
                Language.GetMessageByTextId(warningId == WaveWarning.Boss ? BossText : HordeText)
            );
            Sounds.PlaySoundByType(warningId == WaveWarning.Boss ? SoundType.Warning_Boss : SoundType.Warning_BigWave);
        }
        // Runs for ordinary waves too, passing false.
        BattleScreens.ShowWaveLook(warningId == WaveWarning.Boss);
    }

    void KeepCount()
    {
        if (isBossTime || spawnerState != SpawnerState.Keeping)
            return;
        if (nextWaveTime <= timer)
            EndWave();
        // Checked after EndWave, which may just have moved curWave past the last wave.
        if (checkTimer > Clock.GameTime || curWave > maxWave || IsOver)
            return;
        RefreshCandidates();
        var wave = Wave;
        for (var kind = 0; kind < wave.ListEnemyId.Count; kind++)
        {
            var id = wave.ListEnemyId[kind];
            var wanted = wave.ListEnemyNum[kind];
            var missing = wanted - CountOf(id);
            if (Build.isOpenTest)
                missing += (int)MathF.Round(TestEnemyMul * wanted);
            if (m_StageType == Enums.StageType.Challenge_Three)
                missing += (int)MathF.Round(wanted * ThirdChallengeExtra);
            // The extra is added to the target, not piled up: with 10 wanted in the third
            // challenge, 12 living give 10 - 12 + 2 = 0. A negative result spawns nobody, and a
            // surplus is left alone.
            SpawnSome(id, missing);
        }
        checkTimer = Clock.GameTime + checkInterval;
    }

    int CountOf(int enemyId)
    {
        var count = 0;
        foreach (var enemy in m_enemyList)
            if (enemy.m_EnemyId == enemyId)
                count++;
        return count;
    }

    void EndWave()
    {
        // nextWaveTime is still the expired one until RunWave replaces it; without Rest, KeepCount
        // would end the new wave at once.
        spawnerState = SpawnerState.Rest;
        curWave++;
        if (curWave <= maxWave)
            StartWave();
        else
            CheckVictory(WonAtWaveEnd);
    }

    void SpawnSome(int enemyId, int count)
    {
        for (; count > 0; count--)
            Spawn(enemyId, RandomPlace(), SpawnerType.Normal);
    }

    /// <summary>Puts one enemy at a place, as strong as the current wave's.</summary>
    public void SpawnEnemyOutSide(int enemyId, Vector3 spawnPos) => Spawn(enemyId, spawnPos, SpawnerType.Normal);

    /// <summary>
    /// Returns null when the id has no row or no template, or the object has no Enemy. hpShare
    /// divides the HP only, not the power: a boss split twice passes 4 and gets a quarter.
    /// </summary>
    Enemy? Spawn(int enemyId, Vector3 place, SpawnerType type, int hpShare = 1)
    {
        if (
            Config._enemyConfig.GetInfo(enemyId) is not { } row
            || Config._enemyListConfig.GetObject(row.name) is not { } template
        )
            return null;
        var stage = m_StageType switch
        {
            Enums.StageType.BoxStage => Config._boxStageConfig.GetInfo(curStage)!,
            Enums.StageType.DailyChallenge => Config._stageConfig.GetInfo(Account.CurChapterId)!,
            _ => Config._stageConfig.GetInfo(curStage)!,
        };
        var thing = Pool.GetObject(template);
        thing.Position = place;
        thing.LocalScale = Vector3.One;
        if (thing.Get<Enemy>() is not { } enemy)
            return null;
        // Read at the moment of spawning, so a pack volley that outlasts its wave takes the
        // strength of the wave then running.
        var wave = Wave;
        enemy.InitData(
            stage.hpGrowp * paramsX1 * (wave.hpIncreased / hpShare),
            paramsX1 * stage.powerGrowp * wave.powIncreased,
            wave.speedIncreased,
            enemyId,
            type,
            m_StageType
        );
        m_enemyList.Add(enemy);
        return enemy;
    }

    // One pack after another, each from the next side.
    IEnumerator<Wait> SendPacks(WaveEnemyInfo wave, int startAngle)
    {
        for (var volley = 0; volley < PackVolleys; volley++)
        {
            if (volley > 0)
                yield return Wait.Game(PackSeconds);
            for (var kind = 0; kind < wave.specialEnemyIdList.Count; kind++)
            for (var i = 0; i < wave.specialEnemyNumList[kind]; i++)
                Spawn(
                    wave.specialEnemyIdList[kind],
                    PlaceInPack(startAngle, volley, kind, i, wave.specialEnemyNumList[kind]),
                    SpawnerType.Special
                );
        }
    }

    Vector3 PlaceInPack(int startAngle, int volley, int kind, int i, int count)
    {
        if (IsOpen || IsClosed)
        {
            const int SpreadDegrees = 10,
                Depth = 2;
            var aside = BattleDice.Between(-SpreadDegrees, SpreadDegrees - 1);
            // From -45 the volleys come at -45, 45, 135 and 225 degrees, from -90 at -90, 0, 90
            // and 180, each enemy straying by up to ten degrees.
            var way = Vectors.Direction(startAngle + volley * 90 + aside);
            return HeroPlace + way * (BattleDice.Between(spawnVector2.X - Depth, spawnVector2.X) * spawnSize);
        }
        // In a corridor the start angle has no effect: volleys alternate between the two ends, and
        // each further kind stands one unit farther out.
        var along = (spawnVector2.X * spawnSize + kind) * Side(volley);
        // Fans out from the middle line by turns: four enemies get the shares 0, -0.125, 0.25 and
        // -0.375. The 0.5f must come first, or i / count would be a whole-number division.
        return InCorridor(along, Side(i) * 0.5f * i / count);
    }

    static int Side(int turn) => turn % 2 == 0 ? 1 : -1;

    void SendRing(WaveEnemyInfo wave)
    {
        RefreshCandidates();
        var total = wave.specialEnemyNumList.Sum();
        // Runs on across the kinds, so that the whole ring is evenly spaced and not each kind by
        // itself.
        var number = 0;
        for (var kind = 0; kind < wave.specialEnemyIdList.Count; kind++)
        for (var i = 0; i < wave.specialEnemyNumList[kind]; i++, number++)
            Spawn(wave.specialEnemyIdList[kind], PlaceInRing(kind, i, number, total), SpawnerType.Special);
    }

    Vector3 PlaceInRing(int kind, int i, int number, int total)
    {
        if (IsClosed)
            return BattleDice.Any(boundsSpawnPosList);
        var far = spawnVector2.X * spawnSize;
        // On open ground four enemies stand at -180, -90, 0 and 90 degrees. In a corridor they
        // alternate between the ends, and the kind decides the side of the middle line.
        return IsOpen
            ? HeroPlace + Vectors.Direction(number * 360f / total - 180) * far
            : InCorridor(Side(i) * far, Side(kind) * 0.5f * number / total);
    }
}
