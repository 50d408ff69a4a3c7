using System.Numerics;

namespace Engine;

// The eye of a stage: a fixed turn, only its place moves. Places are those of the game, z away from the camera.
public sealed class WorldCamera
{
    public Vector3 Focus; // the ground point in the middle of the picture
    public float Height = 38,
        Distance = 22;
    public float FieldOfView = 60; // degrees, upright
    public float Aspect = 9f / 16;

    public Vector3 Eye => Focus + new Vector3(0, Height, -Distance);

    float Tangent => MathF.Tan(float.DegreesToRadians(FieldOfView) / 2);

    Vector3 Forward => Vector3.Normalize(new Vector3(0, -Height, Distance));
    internal Vector3 Up => Vector3.Normalize(new Vector3(0, Distance, Height));

    // 0..1 from the lower left corner; z is the depth, negative behind the camera.
    public Vector3 ToView(Vector3 place)
    {
        var way = place - Eye;
        float depth = Vector3.Dot(way, Forward),
            reach = MathF.Max(1e-4f, MathF.Abs(depth)) * Tangent;
        return new Vector3(.5f + way.X / (reach * Aspect) / 2, .5f + Vector3.Dot(way, Up) / reach / 2, depth);
    }

    /// <summary>A place on the screens' plane: canvas units about the middle, y up.</summary>
    public Vector2 ToCanvas(Vector3 place)
    {
        var view = ToView(place);
        return new((view.X - .5f) * Ui.Width, (view.Y - .5f) * Ui.Height);
    }

    /// <summary>The length in the world that is one canvas unit long when it stands at this place.</summary>
    public float CanvasUnitAt(Vector3 place) => Vector3.Dot(place - Eye, Forward) * Tangent * 2 / Ui.Height;

    /// <summary>The place that is seen so many canvas units to the right of and above this one.</summary>
    public Vector3 Beside(Vector3 place, Vector2 units) =>
        place + (Vector3.UnitX * units.X + Up * units.Y) * CanvasUnitAt(place);

    // The ground point under a view point; false when the ray misses it or runs farther than the limit.
    public bool ToGround(Vector2 view, out Vector3 ground, float limit = 1000)
    {
        var ray = Vector3.Normalize(
            Forward + new Vector3((view.X * 2 - 1) * Tangent * Aspect, 0, 0) + Up * ((view.Y * 2 - 1) * Tangent)
        );
        float length = ray.Y < 0 ? -Eye.Y / ray.Y : float.MaxValue;
        ground = length <= limit ? Eye + ray * length : default;
        return length <= limit;
    }

    // For the graphics library, whose z comes towards the camera.
    internal Matrix4x4 View => Matrix4x4.CreateLookAt(Flip(Eye), Flip(Focus), Vector3.UnitY);

    internal Matrix4x4 Projection(float near, float far)
    {
        float scale = 1 / Tangent;
        return new Matrix4x4(
            scale / Aspect,
            0,
            0,
            0,
            0,
            scale,
            0,
            0,
            0,
            0,
            (far + near) / (near - far),
            -1,
            0,
            0,
            2 * far * near / (near - far),
            0
        );
    }

    internal static Vector3 Flip(Vector3 place) => place with { Z = -place.Z };
}
