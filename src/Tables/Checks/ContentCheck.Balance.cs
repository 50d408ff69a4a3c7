namespace Tables;

// Remarks on the curve: whether each stage suits the attack and HP with which a player comes to it.
public partial class ContentCheck
{
    // Attack and HP with which a player usually comes to a stage, as "bench -- campaign" tells them.
    static readonly (int Stage, float Attack, float Hp)[] planned =
    [
        (1, 100, 1000),
        (2, 190, 1650),
        (4, 245, 2170),
        (7, 310, 2940),
        (10, 490, 4440),
        (13, 605, 5550),
        (16, 800, 7600),
        (19, 1015, 9900),
        (22, 1235, 12070),
        (24, 1415, 13900),
    ];

    // Damage that six weapons do to a lone boss each second, in hits of full attack.
    const float HitsOnBoss = 13;

    void Balance()
    {
        var stages = t._stageConfig;
        foreach (var stage in stages.lists)
        {
            var waves = t._waveEnemyConfig._list.FindAll(wave =>
                wave.id >= stage.startWaveId && wave.id <= stage.endWaveId
            );
            if (waves.Count < 2)
                continue;
            var (attack, hp) = Planned(stage.stageId);
            var late = waves[^2];
            var last = waves[^1];
            var walker = t._enemyConfig.GetInfo(late.ListEnemyId[0])!;
            var boss = t._enemyConfig.GetInfo(last.specialEnemyIdList[0])!;
            // The road gets harder from stage to stage, up to a limit that can still be played.
            var mostHits = 10 + 1.6f * stage.stageId;
            var fewestTouches = Math.Max(5, 22 - 1.25f * stage.stageId);

            var hits = walker.hp * stage.hpGrowp * late.hpIncreased / attack;
            Prefer(hits <= mostHits, stages, stage, $"a common enemy of the last minute takes {hits:0} hits");
            var touches = hp / (walker.power * stage.powerGrowp * late.powIncreased);
            Prefer(
                touches >= fewestTouches,
                stages,
                stage,
                $"a hero bears only {touches:0} touches in the last minute"
            );
            var seconds = boss.hp * stage.hpGrowp * last.hpIncreased / (attack * HitsOnBoss);
            Prefer(seconds is >= 25 and <= 100, stages, stage, $"the last boss lasts {seconds:0} seconds");

            if (stage.stageId > 1)
            {
                var growth = stage.hpGrowp / stages.GetInfo(stage.stageId - 1)!.hpGrowp;
                Prefer(
                    growth <= (stage.stageId >= 7 ? 1.2f : 1.35f) + 0.005f,
                    stages,
                    stage,
                    $"enemies grow by {growth:0.00} from the stage before"
                );
            }
            var gold = stage.passAward.Where(award => award.itemId == Item.Gold).Sum(award => award.number);
            var talent = t
                ._talentConfig.GetInfo(TalentLine.Ordinary, stage.stageId)
                .Select(row => row.price)
                .DefaultIfEmpty()
                .Min();
            Prefer(gold >= talent, stages, stage, $"a won run brings {gold} gold, a talent costs {talent}");
        }
        var need = t._playerConfig._list.Take(40).Sum(level => level.exp);
        if (need is < 45_000 or > 55_000)
            Remarks.Add($"PlayerConfig: forty levels take {need} experience");
    }

    static (float Attack, float Hp) Planned(int stage)
    {
        var next = Math.Clamp(Array.FindIndex(planned, plan => plan.Stage >= stage), 1, planned.Length - 1);
        var (from, to) = (planned[next - 1], planned[next]);
        var part = (stage - from.Stage) / (float)(to.Stage - from.Stage);
        return (from.Attack + (to.Attack - from.Attack) * part, from.Hp + (to.Hp - from.Hp) * part);
    }
}
