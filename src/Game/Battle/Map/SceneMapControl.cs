using System.Numerics;
using Engine;
using Tables;

namespace Game;

/// <summary>
/// The ground: nine tiles that follow the hero, so that it never ends, and the edges of maps that do.
/// </summary>
public sealed class SceneMapControl : SceneSingle<SceneMapControl>
{
    public float mapSide = MapItem.Side;
    public int stripLength = 200;

    /// <summary>The object under which the ground must never end: the hero.</summary>
    public SceneObject followTrans = null!;

    public readonly List<MapItem> mapList = [];

    /// <summary>The row of the stage whose map is loaded.</summary>
    public StageInfo stageInfo = null!;
    readonly List<Bounds> stripBoundsList = [];
    SceneObject? box;

    protected override FrameGroup Group => FrameGroup.Ground;

    /// <summary>Builds the ground and the edges of a stage, in place of the last run's.</summary>
    public void LoadingMap(int chapterId, Enums.StageType type)
    {
        stageInfo = GameInsideData.StagesOf(type).GetInfo(chapterId)!;
        Theatre.Instance.View.Land = Config._mapItemListConfig.LandOf(stageInfo.prefabName);
        for (var i = mapList.Count - 1; i >= 0; i--)
            mapList[i].Object.Destroy();
        mapList.Clear();
        var template = Config._mapItemListConfig.GetObject(stageInfo.prefabName)!;
        for (var i = 0; i < 3; i++)
        for (var j = 0; j < 3; j++)
        {
            var tile = template.Clone(Object);
            tile.LocalPosition = new(mapSide * (i - 1), 0, mapSide * (j - 1));
            mapList.Add(tile.Get<MapItem>()!);
            mapList[^1].SetVector(i, j);
            tile.Show();
        }
        BuildBounds();
    }

    void BuildBounds()
    {
        foreach (var segment in stripBoundsList)
            segment.Object.Destroy();
        stripBoundsList.Clear();
        box?.Destroy();
        box = null;
        var x = stageInfo.bounds_x;
        var z = stageInfo.bounds_z;
        var fence = Theatre.Instance.View.Land.Fence;
        if (x > 0 && z > 0)
        {
            box = new SceneObject("Bounds", Object);
            var edges = box.Add(
                new BoxBounds
                {
                    leftTrans = Fence.Build(box, fence, z),
                    rightTrans = Fence.Build(box, fence, z),
                    forwardTrans = Fence.Build(box, fence, x),
                    backTrans = Fence.Build(box, fence, x),
                }
            );
            edges.forwardTrans.Yaw = 90;
            edges.backTrans.Yaw = 90;
            edges.InitData(x, z);
        }
        else if (x > 0 || z > 0)
            for (var i = -1; i <= 1; i++)
            {
                var segment = new SceneObject("Bounds", Object) { LocalPosition = Corridor * (i * stripLength) };
                var aside = x > 0 ? new Vector3(x * 0.5f, 0, 0) : new Vector3(0, 0, z * 0.5f);
                foreach (var place in (ReadOnlySpan<Vector3>)[aside, -aside])
                {
                    var strip = Fence.Build(segment, fence, stripLength);
                    strip.LocalPosition = place;
                    if (z > 0)
                        strip.Yaw = 90;
                }
                stripBoundsList.Add(segment.Add<Bounds>());
                stripBoundsList[^1].SetBoundsId(i);
            }
    }

    /// <summary>
    /// The nearest place that is at least <paramref name="margin"/> units inside the map's edges, if it has any.
    /// </summary>
    public Vector3 Inside(Vector3 place, float margin)
    {
        return new(Within(place.X, stageInfo.bounds_x), place.Y, Within(place.Z, stageInfo.bounds_z));

        float Within(float at, int size) =>
            size > 2 * margin ? Math.Clamp(at, margin - size / 2f, size / 2f - margin) : at;
    }

    // The direction in which a corridor runs.
    Vector3 Corridor => stageInfo.bounds_z > 0 ? Vector3.UnitX : Vector3.UnitZ;

    protected override void Frame()
    {
        if (!GameState.IsPlaying)
            return;
        var hero = followTrans.Position;
        foreach (var tile in mapList)
            if (Vector3.Abs(hero - tile.Object.Position) is var away && MathF.Max(away.X, away.Z) < mapSide / 2 + 10)
                tile.Bow(hero, Clock.Delta);
        RecentreTiles(hero);
        RecentreEdges(hero);
    }

    void RecentreTiles(Vector3 hero)
    {
        foreach (var tile in mapList)
        {
            var way = Vector3.Abs(hero - tile.Object.Position);
            if (way.X > mapSide / 2 || way.Z > mapSide / 2)
                continue;
            tile.GetVector(out var x, out var y);
            if (x != 1 || y != 1)
                Shift(x - 1, y - 1, tile.Object.Position);
            return;
        }
    }

    // Makes the tile at that centre the middle one. The tiles that were left behind jump to the far side.
    void Shift(int byX, int byY, Vector3 center)
    {
        foreach (var tile in mapList)
        {
            tile.GetVector(out var x, out var y);
            x = Wrap(x - byX);
            y = Wrap(y - byY);
            tile.SetVector(x, y);
            tile.Object.Position = center + new Vector3(mapSide * (x - 1), 0, mapSide * (y - 1));
        }
    }

    void RecentreEdges(Vector3 hero)
    {
        foreach (var segment in stripBoundsList)
        {
            var shift = segment.GetBoundsId();
            var middle = segment.Object.Position;
            if (shift == 0 || MathF.Abs(Vector3.Dot(hero - middle, Corridor)) > stripLength / 2f)
                continue;
            foreach (var other in stripBoundsList)
            {
                other.SetBoundsId(Wrap(other.GetBoundsId() - shift + 1) - 1);
                other.Object.Position = middle + Corridor * (stripLength * other.GetBoundsId());
            }
            return;
        }
    }

    static int Wrap(int place) => (place + 3) % 3;

    /// <summary>Lets all obstacles grow (true), or crumble for a boss fight.</summary>
    public void ShowHidSceneObstacle(bool flag)
    {
        foreach (var tile in mapList)
            tile.ShowHideObstacle(flag);
    }
}
