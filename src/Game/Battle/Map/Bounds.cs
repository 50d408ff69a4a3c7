using Engine;

namespace Game;

/// <summary>A segment of a corridor's edges; its number, -1 to 1, is its place along the corridor.</summary>
public sealed class Bounds : Component
{
    int boundsId;

    /// <summary>Sets its place along the corridor: -1 behind the hero's segment, 0 that one, 1 ahead.</summary>
    public void SetBoundsId(int id) => boundsId = id;

    /// <summary>Its place along the corridor, from -1 to 1.</summary>
    public int GetBoundsId() => boundsId;
}

/// <summary>The edge of a map that is closed on all sides.</summary>
public sealed class BoxBounds : Component
{
    /// <summary>The four fences.</summary>
    public SceneObject leftTrans = null!,
        rightTrans = null!,
        forwardTrans = null!,
        backTrans = null!;

    /// <summary>Moves the fences to the edges of a map of this width and depth.</summary>
    public void InitData(int bounds_x, int bounds_z)
    {
        float x = bounds_x * 0.5f,
            z = bounds_z * 0.5f;
        leftTrans.LocalPosition = new(-x, 0, 0);
        rightTrans.LocalPosition = new(x, 0, 0);
        forwardTrans.LocalPosition = new(0, 0, z);
        backTrans.LocalPosition = new(0, 0, -z);
    }
}

/// <summary>A straight fence that holds the hero back, drawn piece by piece.</summary>
public sealed class Fence : ShownComponent
{
    const float Piece = 4;

    /// <summary>Half of its thickness, in units.</summary>
    public const float HalfWidth = 0.5f;

    public string Model = "";
    public float Length;

    /// <summary>Builds a fence that runs along its own z axis.</summary>
    public static SceneObject Build(SceneObject parent, string model, float length)
    {
        var fence = new SceneObject("fence", parent) { Layer = Layer.Wall };
        fence.Add(new Collider().Box(HalfWidth, length / 2));
        fence.Add(new Fence { Model = model, Length = length });
        return fence;
    }

    public override void Show(Stage stage)
    {
        var model = Book.Models.Get(Model);
        var along = Object.Forward;
        var pose = Pose.At(place: default, Object.Yaw + 90);
        for (var at = (Piece - Length) / 2; at < Length / 2; at += Piece)
        {
            pose.Place = Object.Position + along * at;
            stage.Add(model, pose);
        }
    }
}
