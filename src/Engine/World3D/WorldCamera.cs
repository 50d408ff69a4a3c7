using System.Numerics;

namespace Engine;

/// <summary>
/// The camera of a stage. It looks along +z, down at its focus from behind, and never turns to the side.
/// </summary>
public sealed class WorldCamera
{
    /// <summary>The point in the middle of the picture.</summary>
    public Vector3 Focus;

    /// <summary>How many units it stands above its focus, and how many behind it.</summary>
    public float Height = 38,
        Distance = 22;

    /// <summary>The angle from the picture's top to its bottom, in degrees.</summary>
    public float FieldOfView = 60;

    /// <summary>The picture's width divided by its height.</summary>
    public float Aspect = 9f / 16;

    /// <summary>Where the camera stands.</summary>
    public Vector3 Eye => Focus + new Vector3(0, Height, -Distance);

    float Tangent => MathF.Tan(float.DegreesToRadians(FieldOfView) / 2);

    Vector3 Forward => Vector3.Normalize(new Vector3(0, -Height, Distance));

    /// <summary>The direction in the world that is up in the picture.</summary>
    internal Vector3 Up => Vector3.Normalize(new Vector3(0, Distance, Height));

    /// <summary>
    /// Where a place lies in the picture: x and y from 0 to 1, from the lower left corner. Z is the depth, negative
    /// behind the camera.
    /// </summary>
    public Vector3 ToView(Vector3 place)
    {
        var way = place - Eye;
        float depth = Vector3.Dot(way, Forward),
            reach = MathF.Max(1e-4f, MathF.Abs(depth)) * Tangent;
        return new Vector3(.5f + way.X / (reach * Aspect) / 2, .5f + Vector3.Dot(way, Up) / reach / 2, depth);
    }

    /// <summary>Where a place lies on the screen, in canvas units about the middle with y up.</summary>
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

    /// <summary>
    /// Finds the ground under a point of the picture (0 to 1). False when there is none within <paramref name="limit"/>
    /// units.
    /// </summary>
    public bool ToGround(Vector2 view, out Vector3 ground, float limit = 1000)
    {
        var ray = Vector3.Normalize(
            Forward + new Vector3((view.X * 2 - 1) * Tangent * Aspect, 0, 0) + Up * ((view.Y * 2 - 1) * Tangent)
        );
        float length = ray.Y < 0 ? -Eye.Y / ray.Y : float.MaxValue;
        ground = length <= limit ? Eye + ray * length : default;
        return length <= limit;
    }

    /// <summary>The view matrix for the graphics library, whose z comes towards the camera.</summary>
    internal Matrix4x4 View => Matrix4x4.CreateLookAt(Flip(Eye), Flip(Focus), Vector3.UnitY);

    /// <summary>The projection matrix for what lies between these two depths.</summary>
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

    /// <summary>Converts a place between the game's axes and the graphics library's.</summary>
    internal static Vector3 Flip(Vector3 place) => place with { Z = -place.Z };
}
