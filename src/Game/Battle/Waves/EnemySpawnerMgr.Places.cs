using System.Numerics;
using Engine;
using Tables;

namespace Game;

// Where enemies appear: always out of sight, whatever the shape of the map and however far the camera stands back.
public sealed partial class EnemySpawnerMgr
{
    const float Margin = 5; // to the edge of a bounded map

    Vector2 spawnVector2 = new(50, 60); // inner and outer ring
    float spawnSize = 1; // grows with the picture
    int bounds_x,
        bounds_z;
    readonly List<Vector3> allCreatePosList = [],
        boundsSpawnPosList = []; // of a closed map: all places, and those far enough from the hero

    bool IsClosed => bounds_x > 0 && bounds_z > 0;
    bool IsOpen => bounds_x <= 0 && bounds_z <= 0;

    void BuildGrid() => Grid(bounds_x, bounds_z, allCreatePosList);

    /// <summary>Fills the list with every second point of a closed map; an open map or a corridor has none.</summary>
    internal static void Grid(int width, int depth, List<Vector3> places)
    {
        places.Clear();
        if (width <= 0 || depth <= 0)
            return;
        const int Edge = (int)Margin,
            Step = 2;
        for (var x = -(width / 2) + Edge; x <= width / 2 - Edge; x += Step)
        for (var z = -(depth / 2) + Edge; z <= depth / 2 - Edge; z += Step)
            places.Add(new(x, 0, z));
    }

    void RefreshCandidates()
    {
        if (!IsClosed)
            return;
        var inner = spawnVector2.X * spawnSize;
        if (inner > bounds_x - Margin && inner > bounds_z - Margin)
            World.Log.Once("内环比封闭地图大");
        boundsSpawnPosList.Clear();
        var hero = HeroPlace;
        foreach (var place in allCreatePosList)
            if (Vector3.DistanceSquared(place, hero) > inner * inner)
                boundsSpawnPosList.Add(place);
        if (boundsSpawnPosList.Count == 0)
            boundsSpawnPosList.Add(default);
    }

    float RandomReach() => BattleDice.Between(spawnVector2.X, spawnVector2.Y) * spawnSize;

    Vector3 RandomPlace()
    {
        if (IsClosed)
        {
            if (boundsSpawnPosList.Count == 0)
                RefreshCandidates();
            return BattleDice.Any(boundsSpawnPosList);
        }
        if (IsOpen)
            return HeroPlace + BattleDice.Aside(spawnVector2.X, spawnVector2.Y) * spawnSize;
        var along = BattleDice.Percent(50) ? RandomReach() : -RandomReach();
        var width = (bounds_z > 0 ? bounds_z : bounds_x) * 0.5f - Margin;
        var across = BattleDice.Between(-width, width);
        return bounds_z > 0
            ? new(HeroPlace.X + along, HeroPlace.Y, across)
            : new(across, HeroPlace.Y, HeroPlace.Z + along);
    }

    // A place in a corridor: so many units along it from the hero, and a share of its width from its middle line.
    Vector3 InCorridor(float along, float across) =>
        bounds_z > 0
            ? new(HeroPlace.X + along, HeroPlace.Y, (bounds_z - Margin) * across)
            : new((bounds_x - Margin) * across, HeroPlace.Y, HeroPlace.Z + along);

    // Enemies that the hero has left behind come back on his other side. Those that came in a formation are removed.
    void PullStragglers()
    {
        // The pull goes on after the last wave, or a run with a straggler could not be won.
        var isPulling = spawnerState == SpawnerState.Keeping || curWave > maxWave;
        if (!isPulling || curPullEnemyTime > Clock.GameTime)
            return;
        curPullEnemyTime = Clock.GameTime + pullEnemyIntervial;
        if (IsClosed)
            return;
        var hero = HeroPlace;
        var far = pullEnemyDistance * spawnSize;
        var pulledAway = false;
        for (var i = m_enemyList.Count - 1; i >= 0; i--)
        {
            var enemy = m_enemyList[i];
            var place = enemy.Object.Position;
            if (Vector3.DistanceSquared(place, hero) < far * far)
                continue;
            if (enemy.m_Type == Enums.EnemyType.Special)
                enemy.Object.Position = RandomPlace();
            else if (enemy.m_Type == Enums.EnemyType.Boss)
                continue;
            else if (enemy.spawnerType == SpawnerType.Normal)
                PutOnOtherSide(enemy, hero);
            else
            {
                m_enemyList.RemoveAt(i);
                Pool.RecycleObject(enemy.Object);
                pulledAway = true;
            }
        }
        if (pulledAway)
            CheckVictory(WonByRemoval);
    }

    void PutOnOtherSide(Enemy enemy, Vector3 hero)
    {
        var place = enemy.Object.Position;
        var reach = RandomReach();
        if (IsOpen)
        {
            enemy.Object.Position = hero + Vector3.Normalize(hero - place).Flat() * reach;
            return;
        }
        if (bounds_z > 0)
            place.X = hero.X + (place.X < hero.X ? reach : -reach);
        else
            place.Z = hero.Z + (place.Z < hero.Z ? reach : -reach);
        // A charger never turns by itself: on its old slant it would leave the corridor for good.
        var isCharger = enemy.m_Type == Enums.EnemyType.Punch;
        enemy.Object.Position = isCharger ? BattleMap.Inside(place, Margin) : place;
        if (isCharger)
            enemy.Object.LookAt(hero);
    }
}
