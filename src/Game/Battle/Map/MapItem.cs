using System.Numerics;
using Engine;

namespace Game;

/// <summary>One of the nine tiles of ground, with what stands in the hero's way on it.</summary>
public sealed class MapItem : Component
{
    /// <summary>The length of a tile's edge.</summary>
    public const float Side = 200;
    const float FadeSeconds = 2.3f;
    const int Obstacles = 22;
    const float Clear = 14; // around the middle, where runs start

    int vector_X,
        vector_Y; // its place in the block, 0 to 2
    public SceneObject ObstacleRoot = null!;

    Tween fade;

    /// <summary>
    /// The tile of a land. Its obstacles get in the way of the fight, so they stand alike in every run.
    /// </summary>
    public static SceneObject TemplateOf(string name, Land land) =>
        BattleTemplates.Instance.Get(
            name,
            tile =>
            {
                var dice = new Dice(land.Name.Length * 31 + land.Name[0]);
                var root = new SceneObject("ObstacleRoot", tile);
                for (var i = 0; i < Obstacles && land.Obstacles.Length > 0; i++)
                {
                    var place = new Vector3(dice.Between(-Side / 2, Side / 2), 0, dice.Between(-Side / 2, Side / 2));
                    var size = dice.Between(0.9f, 1.5f);
                    var yaw = dice.Between(0f, 360f);
                    if (place.Length() < Clear)
                        continue;
                    var thing = new SceneObject("obstacle", root)
                    {
                        Layer = Layer.Wall,
                        LocalPosition = place,
                        LocalScale = new(size),
                        Yaw = yaw,
                    };
                    thing.Add<Figure>().Name = land.Obstacles[i % land.Obstacles.Length];
                    thing.Add(new Collider().Disc(1));
                }
                tile.Add(new MapItem { ObstacleRoot = root });
            }
        );

    [NonSerialized]
    Figure[] obstacles = [];

    protected override void Created() => obstacles = [.. ObstacleRoot.Children.Select(thing => thing.Get<Figure>()!)];

    /// <summary>Sets its column and row among the nine tiles, each from 0 to 2.</summary>
    public void SetVector(int x, int y)
    {
        vector_X = x;
        vector_Y = y;
    }

    /// <summary>Gives its column and row among the nine tiles.</summary>
    public void GetVector(out int x, out int y)
    {
        x = vector_X;
        y = vector_Y;
    }

    protected override void Enabled()
    {
        ObstacleRoot.Show();
        ShowHideObstacle(true);
    }

    /// <summary>Flattens the obstacles that would hide the hero from the camera, until he has gone by.</summary>
    public void Bow(Vector3 hero, float seconds)
    {
        const float Before = 9,
            Beside = 4,
            Low = -0.8f,
            Sunk = 2;
        foreach (var figure in obstacles)
        {
            var way = hero - figure.Object.Position;
            var goal = way.Z is > 0 and < Before && MathF.Abs(way.X) < Beside ? Low : 0;
            if (figure.Stretch == goal)
                continue;
            figure.Stretch += Math.Clamp(goal - figure.Stretch, -5 * seconds, 5 * seconds);
            figure.Offset = new(0, figure.Stretch * Sunk, 0);
        }
    }

    /// <summary>Lets the obstacles grow (true), or crumble for a boss fight.</summary>
    public void ShowHideObstacle(bool flag)
    {
        fade.Kill();
        if (flag)
            ObstacleRoot.Show();
        else
            SetSolid(false);
        var from = obstacles.Length > 0 ? obstacles[0].Dissolve : 0;
        var to = flag ? 0f : 1;
        if (from == to)
            return;
        fade = Tween
            .Number(
                from,
                to,
                FadeSeconds,
                share =>
                {
                    foreach (var figure in obstacles)
                        figure.Dissolve = share;
                }
            )
            .On(Object)
            .Then(() =>
            {
                if (!flag)
                    ObstacleRoot.Hide();
                SetSolid(flag);
            });
    }

    void SetSolid(bool isSolid)
    {
        foreach (var figure in obstacles)
            figure.Get<Collider>()!.On = isSolid;
    }
}
