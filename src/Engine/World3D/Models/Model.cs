using System.Numerics;

namespace Engine;

/// <summary>
/// A figure or thing made of rounded shapes in a few rigid parts, with its clips. Never changes once read.
/// </summary>
public sealed class Model
{
    /// <summary>Its name in its recipe.</summary>
    public string Name = "";

    /// <summary>The factor from its recipe's units to the world's.</summary>
    public float Size = 1;

    /// <summary>The seconds of one cycle of its walk.</summary>
    public float Cycle = .6f;

    /// <summary>True never shows its back: walking away, it only turns to three quarters.</summary>
    public bool Front;

    /// <summary>
    /// True for a model of which there are few at a time. It is drawn in full detail and blends its clips.
    /// </summary>
    public bool Fine;

    /// <summary>True draws it over whoever stands just before it, as the hero is.</summary>
    public bool Ahead;

    /// <summary>True keeps it from leaning away from the camera.</summary>
    public bool Upright;

    /// <summary>Whether it casts a shadow.</summary>
    public bool Shadow = true;

    /// <summary>Its clips. The first is what a new figure plays.</summary>
    public Clip[] Clips = [];

    /// <summary>Its place in <see cref="ModelLibrary.All"/>.</summary>
    internal int Index;

    /// <summary>The bodies that it is made of.</summary>
    internal readonly List<Shape> Shapes = [];

    /// <summary>The rigid parts to which those belong.</summary>
    internal readonly List<Part> Parts = [];

    /// <summary>
    /// How its walk moves all of it: how high it hops, how far it squashes and sways, and how high it floats.
    /// </summary>
    internal float Hop,
        Squash,
        Sway,
        Hover;

    /// <summary>Where its sampled poses begin among those of all models.</summary>
    internal int FirstPose;
    readonly Lazy<Mesh3D>[] meshes;
    Task? closeUp;

    /// <summary>An empty model, for a <see cref="ModelBuilder"/> to fill.</summary>
    internal Model() =>
        meshes = [.. Enum.GetValues<MeshLevel>().Select(level => new Lazy<Mesh3D>(() => Mesher.Build(this, level)))];

    /// <summary>Its mesh at a level of detail, which is built at its first use.</summary>
    internal Mesh3D Mesh(MeshLevel level) => meshes[(int)level].Value;

    /// <summary>Builds the meshes of a model view on another thread, once.</summary>
    internal Task PrepareCloseUp() =>
        closeUp ??= Task.Run(() =>
        {
            Mesh(MeshLevel.Close);
            Mesh(MeshLevel.CloseHull);
        });

    /// <summary>Its width, height and depth at rest, in the recipe's units.</summary>
    public Vector3 Extent => Mesh(MeshLevel.Shell).Extent;

    /// <summary>The place in <see cref="Clips"/> of the clip of that name; -1 when there is none.</summary>
    public int ClipIndex(string name)
    {
        for (int i = 0; i < Clips.Length; i++)
            if (Clips[i].Name == name)
                return i;
        return -1;
    }

    /// <summary>How many joints it has. Joint 0 is the whole figure, and joint 1 + i is part i.</summary>
    internal int Joints => Parts.Count + 1;

    /// <summary>Works out all joints at a second of a clip.</summary>
    internal void Sample(Clip clip, float time, Span<Joint> joints)
    {
        joints[..Joints].Fill(Joint.Rest);
        float cycles = time / Cycle,
            walk = clip.Walk;
        ref var all = ref joints[0];
        all.Shift.Y = Hover + Hop * MathF.Abs(Wave(cycles)) * walk * Math.Min(walk, 1);
        all.Turn.Z = Sway * Wave(cycles) * walk;
        float squash = Squash * Wave(2 * cycles + .25f) * walk;
        all.Size = new Vector3(1 - squash / 2, 1 + squash, 1 - squash / 2);
        for (int i = 0; i < Parts.Count; i++)
            joints[i + 1].Turn = Parts[i].Swing * Wave(Parts[i].Frequency * cycles + Parts[i].Delay) * walk;

        for (int i = 0; i < Math.Min(clip.Tracks.Length, Joints); i++)
        {
            if (clip.Tracks[i] is not { } track)
                continue;
            var key = track.At(time);
            joints[i].Turn += key.Turn;
            joints[i].Shift += key.Shift;
            joints[i].Size *= key.Size;
        }
    }

    static float Wave(float cycles) => MathF.Sin(MathF.Tau * cycles);

    /// <summary>Turns joints into three rows of a matrix for each part, as the shader reads them.</summary>
    internal void Place(ReadOnlySpan<Joint> joints, Span<Vector4> rows)
    {
        Span<Matrix4x4> places = stackalloc Matrix4x4[Parts.Count];
        var whole = Matrix(joints[0], Vector3.Zero);
        for (int i = 0; i < Parts.Count; i++)
        {
            var part = Parts[i];
            var place = Matrix(joints[i + 1], part.Pivot);
            places[i] = part.Parent < 0 ? place * whole : place * places[part.Parent];
            ref var m = ref places[i];
            rows[3 * i] = new Vector4(m.M11, m.M21, m.M31, m.M41);
            rows[3 * i + 1] = new Vector4(m.M12, m.M22, m.M32, m.M42);
            rows[3 * i + 2] = new Vector4(m.M13, m.M23, m.M33, m.M43);
        }
    }

    static Matrix4x4 Matrix(in Joint joint, Vector3 pivot)
    {
        float angle = joint.Turn.Length();
        var turn = angle < 1e-5f ? Quaternion.Identity : Quaternion.CreateFromAxisAngle(joint.Turn / angle, angle);
        var matrix = Matrix4x4.CreateScale(joint.Size) * Matrix4x4.CreateFromQuaternion(turn);
        matrix.Translation = pivot + joint.Shift - Vector3.TransformNormal(pivot, matrix);
        return matrix;
    }
}

/// <summary>A rigid part of a model, such as a leg, which moves about a pivot.</summary>
internal sealed class Part
{
    /// <summary>The name by which clips move it.</summary>
    public string Name = "";

    /// <summary>The point about which it turns.</summary>
    public Vector3 Pivot;

    /// <summary>How far it swings about each axis while the model walks, in radians.</summary>
    public Vector3 Swing;

    /// <summary>How often it swings in one cycle of the walk, and by how many cycles it is shifted.</summary>
    public float Frequency = 1,
        Delay;

    /// <summary>The index of the part that it hangs on; -1 for none.</summary>
    public int Parent = -1;

    /// <summary>1 for the right one of a pair, -1 for the left one, 0 for a single part.</summary>
    public int Side;
}
