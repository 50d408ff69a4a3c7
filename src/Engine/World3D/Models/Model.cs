using System.Numerics;

namespace Engine;

// A figure or thing made of rounded shapes in a few rigid parts, with its clips. Never changes once read.
public sealed class Model
{
    public string Name = "";
    public float Size = 1;
    public float Cycle = .6f; // seconds of one walking cycle
    public bool Front; // never shows its back
    public bool Fine; // few at a time, so drawn in full detail
    public bool Ahead; // hidden by nobody who stands before it
    public bool Upright; // does not lean away from the camera
    public bool Shadow = true;
    public Clip[] Clips = [];

    internal int Index;
    internal readonly List<Shape> Shapes = [];
    internal readonly List<Part> Parts = [];
    internal float Hop,
        Squash,
        Sway,
        Hover;
    internal int FirstPose;
    readonly Lazy<Mesh3D>[] meshes;
    Task? closeUp;

    internal Model() =>
        meshes = [.. Enum.GetValues<MeshLevel>().Select(level => new Lazy<Mesh3D>(() => Mesher.Build(this, level)))];

    internal Mesh3D Mesh(MeshLevel level) => meshes[(int)level].Value;

    /// <summary>Builds the meshes of a model view on another thread, once.</summary>
    internal Task PrepareCloseUp() =>
        closeUp ??= Task.Run(() =>
        {
            Mesh(MeshLevel.Close);
            Mesh(MeshLevel.CloseHull);
        });

    // Width, height and depth at rest, in the recipe's units.
    public Vector3 Extent => Mesh(MeshLevel.Shell).Extent;

    // -1 when there is none.
    public int ClipIndex(string name)
    {
        for (int i = 0; i < Clips.Length; i++)
            if (Clips[i].Name == name)
                return i;
        return -1;
    }

    // Joint 0 is the whole figure, joint 1 + i part i.
    internal int Joints => Parts.Count + 1;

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

    // Three rows of a matrix for each part, as the shader reads them.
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

internal sealed class Part
{
    public string Name = "";
    public Vector3 Pivot;
    public Vector3 Swing; // radians, while walking
    public float Frequency = 1,
        Delay; // in cycles
    public int Parent = -1;
    public int Side; // 1 right, -1 left, 0 alone
}
