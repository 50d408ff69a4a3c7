using System.Numerics;
using Engine;
using Tables;

namespace Game;

/// <summary>Puts crates around the hero, on the points of a coarse grid.</summary>
public sealed class SupplyBoxSpawner : SceneSingle<SupplyBoxSpawner>
{
    /// <summary>A place for a crate, in whole units.</summary>
    public readonly record struct GridPoint(int point_x, int point_z);

    public int gridSide = 30;
    public float interval = 10;

    /// <summary>How many crates one round adds: at least the first, and fewer than the second.</summary>
    public int number_min = 0,
        number_max = 5;

    /// <summary>The size of the block of grid points around the hero, on whose border crates appear.</summary>
    public int gride_x_num = 3,
        gride_z_num = 5;

    /// <summary>The row of ProbabilityConfig.tsv that new crates draw from.</summary>
    public int probabilityId = LootRow.Crate;

    /// <summary>The crates on the field.</summary>
    public readonly List<SupplyBox> boxList = [];
    readonly List<SupplyBox> radiusList = [];
    readonly List<GridPoint> free = [];
    float curCountDownTime;
    int bounds_x,
        bounds_z;

    protected override FrameGroup Group => FrameGroup.Spawners;

    /// <summary>Reads the size of the stage's map and restarts the wait, at the start of a run.</summary>
    public void InitLimitData()
    {
        var stage = Config._stageConfig.GetInfo(Run.GetCurChapterId)!;
        bounds_x = stage.bounds_x;
        bounds_z = stage.bounds_z;
        curCountDownTime = 0;
    }

    protected override void Frame()
    {
        if (!GameState.IsPlaying || (curCountDownTime += Clock.Delta) < interval)
            return;
        curCountDownTime = 0;
        var count = BattleDice.Between(number_min, number_max - 1);
        FindFree(HeroPlace);
        while (free.Count > count)
            free.RemoveAt(BattleDice.Between(0, free.Count - 1));
        foreach (var point in free)
        {
            var crate = Pool.GetObject(SupplyBox.Template, Object);
            crate.Position = new(point.point_x, 0, point.point_z);
            boxList.Add(crate.Get<SupplyBox>()!);
            boxList[^1].InitData(point, probabilityId);
        }
    }

    // Finds the points on the border of the block around the hero that are on the map and hold no crate.
    void FindFree(Vector3 hero)
    {
        free.Clear();
        float x = CalculatePoint(hero.X),
            z = CalculatePoint(hero.Z);
        for (var i = 0; i < gride_x_num; i++)
        for (var j = 0; j < gride_z_num; j++)
        {
            if (i > 0 && i < gride_x_num - 1 && j > 0 && j < gride_z_num - 1)
                continue;
            var point = new GridPoint(
                (int)MathF.Round(x + gridSide * (i - (gride_x_num - 1) / 2)),
                (int)MathF.Round(z + gridSide * (j - (gride_z_num - 1) / 2))
            );
            if (IsOnMap(point) && !IsTaken(point))
                free.Add(point);
        }
    }

    bool IsOnMap(GridPoint point) =>
        (bounds_x <= 0 || Math.Abs(point.point_x) <= bounds_x * 0.5f)
        && (bounds_z <= 0 || Math.Abs(point.point_z) <= bounds_z * 0.5f);

    bool IsTaken(GridPoint point)
    {
        foreach (var crate in boxList)
            if (crate.GetPoint() == point)
                return true;
        return false;
    }

    /// <summary>The nearest line of the grid; halves go away from 0.</summary>
    public float CalculatePoint(float p)
    {
        var rest = p % gridSide;
        var targetPoint = p - rest;
        if (MathF.Abs(rest) >= gridSide * 0.5f)
            targetPoint += MathF.CopySign(gridSide, p);
        return targetPoint;
    }

    /// <summary>The crates within a radius. The next call refills the list.</summary>
    public List<SupplyBox> GetRadiusBoxList(Vector3 center, float radius)
    {
        radiusList.Clear();
        foreach (var crate in boxList)
            if (crate.Object.IsWithin(radius, center))
                radiusList.Add(crate);
        return radiusList;
    }

    /// <summary>Takes a crate off the field and gives it back to its pool.</summary>
    public void Remove(SupplyBox crate)
    {
        boxList.Remove(crate);
        Pool.RecycleObject(crate.Object);
    }

    /// <summary>Takes all crates off the field without any loot.</summary>
    public void ClearList()
    {
        for (var i = boxList.Count - 1; i >= 0; i--)
            Remove(boxList[i]);
    }
}
