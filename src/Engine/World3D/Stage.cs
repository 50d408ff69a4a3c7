using System.Numerics;

namespace Engine;

// Collects what is to be seen in one frame, as flat lists for the painter. Places are those of the game:
// x right, y up, z away from the camera. Without a window it only counts.
public class Stage(ModelLibrary models, SpriteSheet sprites)
{
    internal sealed class Batch(Model model)
    {
        public readonly Model Model = model;
        public readonly Instances Whole = new(),
            Dissolving = new(),
            Decoration = new(),
            Outlined = new();
    }

    /// <summary>The effects of one side of the fight.</summary>
    internal sealed class Side
    {
        public readonly Instances Zones = new(),
            Flat = new(),
            Standing = new();

        public void Clear() => Zones.Count = Flat.Count = Standing.Count = 0;
    }

    public readonly ModelLibrary Models = models;
    public readonly SpriteSheet Sprites = sprites;

    internal readonly Batch[] Batches = [.. models.All.Select(m => new Batch(m))];
    internal readonly Side Own = new(),
        Hostile = new();
    internal readonly Instances Ribbons = new(),
        Digits = new(),
        Bars = new();
    internal readonly Vector4[] Blended = new Vector4[BlendedPoses * 3];
    internal int BlendedCount;
    internal const int BlendedPoses = 4096;

    /// <summary>The outline of figures that have none of their own.</summary>
    protected Vector3? Ink { get; init; }

    public int Figures { get; private set; } // models added in this frame

    public virtual void Clear()
    {
        foreach (var batch in Batches)
            batch.Whole.Count = batch.Dissolving.Count = batch.Decoration.Count = batch.Outlined.Count = 0;
        Own.Clear();
        Hostile.Clear();
        Ribbons.Count = Digits.Count = Bars.Count = 0;
        BlendedCount = Figures = 0;
    }

    /// <summary>The ground in the picture; everything, unless the view says otherwise.</summary>
    private protected GroundInView InView = GroundInView.All;

    /// <summary>False for what lies outside the picture by more than its reach, in units.</summary>
    public bool Sees(Vector3 place, float reach) => InView.Holds(place, reach);

    public void Add(Model model, in Pose pose) =>
        Add(model, pose, pose.Dissolve > 0 ? Batches[model.Index].Dissolving : Batches[model.Index].Whole);

    /// <summary>Adds a small thing that belongs to the ground: everything else is drawn over it.</summary>
    internal void Decorate(Model model, in Pose pose) => Add(model, pose, Batches[model.Index].Decoration);

    void Add(Model model, in Pose pose, Instances list)
    {
        float scale = pose.Scale * model.Size;
        if (!Sees(pose.Place, 4 * scale))
            return;
        Figures++;
        float yaw = MathF.PI - float.DegreesToRadians(pose.Yaw);
        float pitch = float.DegreesToRadians(pose.Pitch);
        var a = new Vector4(pose.Place.X, pose.Place.Y, -pose.Place.Z, model.Front ? ShowFace(yaw) : yaw);
        var b = new Vector4(scale, pose.Stretch, PoseRow(model, pose), Pack(pose.Tint));
        var c = new Vector4(pose.Flash, pose.Dissolve, pose.Place.X * .37f + pose.Place.Z * .11f, pose.Ink);
        list.Add(a, b, c, new Vector4(pose.Glow, pitch));
        if ((pose.Outline ?? (model.Upright ? null : Ink)) is { } outline && pose.Dissolve == 0)
            Batches[model.Index].Outlined.Add(a, b, c, new Vector4(outline, pitch));
    }

    float PoseRow(Model model, in Pose pose)
    {
        int parts = model.Parts.Count;
        var clip = model.Clips[Math.Max(0, pose.Clip)];
        if (!model.Fine)
            return model.FirstPose + clip.Frame(clip.Phase(pose.Time)) * parts;

        if (BlendedCount + parts > BlendedPoses)
            return BlendedStart(Models);
        Span<Joint> joints = stackalloc Joint[model.Joints];
        if (pose.Motion is { } motion)
            motion.Sample(joints);
        else
            model.Sample(clip, clip.Phase(pose.Time) * clip.Length, joints);
        model.Place(joints, Blended.AsSpan(BlendedCount * 3));
        BlendedCount += parts;
        return BlendedStart(Models) + BlendedCount - parts;
    }

    // The blended poses of a frame begin on a row of their own behind all sampled ones.
    internal static int BlendedStart(ModelLibrary models) => (models.Poses + PosesARow - 1) / PosesARow * PosesARow;

    internal const int PosesARow = 512;

    // A horde of faces reads better than a horde of backs: whoever walks away only turns to three quarters,
    // and swings over to the other side while it walks straight up the screen.
    static float ShowFace(float yaw)
    {
        yaw -= MathF.Tau * MathF.Round(yaw / MathF.Tau);
        float turned = MathF.Abs(yaw),
            back = Math.Clamp((MathF.PI - turned) / .6f, 0, 1);
        return MathF.Sign(yaw) * 1.02f * (1 - MathF.Exp(-.75f * turned)) * back * back * (3 - 2 * back);
    }

    // Three numbers of 0..2 in one float, eight bits each.
    static float Pack(Vector3 tint)
    {
        var bits = Vector3.Clamp(tint * 128, Vector3.Zero, new Vector3(255));
        return (int)bits.X * 65536 + (int)bits.Y * 256 + (int)bits.Z;
    }

    // More than anybody can tell apart: the rest is left out.
    const int mostSprites = 5000;

    public void Add(in Sprite sprite)
    {
        var side = sprite.Harms ? Hostile : Own;
        if (!Sees(sprite.Place, sprite.Width) || side.Flat.Count + side.Standing.Count >= mostSprites)
            return;
        ref readonly var picture = ref Sprites[sprite.Picture];
        float height = sprite.Height > 0 ? sprite.Height : MathF.Abs(sprite.Width) / picture.Shape;
        bool flat = sprite.Facing == Facing.Ground;
        (flat ? side.Flat : side.Standing).Add(
            new Vector4(sprite.Place.X, sprite.Place.Y + (flat ? .04f : 0), -sprite.Place.Z, sprite.Turn),
            new Vector4(sprite.Width, height, (int)sprite.Facing, sprite.Light),
            picture.Area,
            new Vector4(sprite.Colour, sprite.Alpha)
        );
    }

    public void Add(in Zone zone)
    {
        if (!Sees(zone.Place, MathF.Max(zone.Width, zone.Length)))
            return;
        float spread = zone.Shape == ZoneShape.Sector ? float.DegreesToRadians(zone.Spread) : zone.Spread;
        (zone.Harms ? Hostile : Own).Zones.Add(
            new Vector4(zone.Place.X, -zone.Place.Z, float.DegreesToRadians(zone.Yaw), zone.Place.Y + .05f),
            new Vector4(zone.Width, zone.Length > 0 ? zone.Length : zone.Width, (int)zone.Shape, zone.Progress),
            new Vector4(zone.Colour, zone.Alpha),
            new Vector4(spread, zone.Dashes, zone.Time, zone.Light)
        );
    }

    // A piece of a ribbon; sides are angles in the picture plane, so that neighbours share their corners.
    internal void AddRibbon(
        Vector3 from,
        float fromWidth,
        float fromSide,
        Vector3 to,
        float toWidth,
        float toSide,
        Vector3 colour,
        float alpha,
        float light
    ) =>
        Ribbons.Add(
            new Vector4(from.X, from.Y, -from.Z, fromWidth),
            new Vector4(to.X, to.Y, -to.Z, toWidth),
            new Vector4(fromSide, toSide, alpha, light),
            new Vector4(colour, 0)
        );

    // Digits in the air, centred on the place, never hidden by figures. A '!' behind them marks a critical hit.
    public void Number(ReadOnlySpan<char> text, Vector3 place, float size, Vector3 colour, float alpha = 1)
    {
        if (!Sees(place, size * 2))
            return;
        float step = size * .66f,
            x = -(text.Length - 1) * .5f * step;
        foreach (char letter in text)
        {
            ref readonly var picture = ref Sprites[Sprites.Letter(letter)];
            Digits.Add(
                new Vector4(place.X + x, place.Y, -place.Z, 0),
                new Vector4(size * .8f, size, (int)Facing.Camera, 0),
                picture.Area,
                new Vector4(colour, alpha)
            );
            x += step;
        }
    }

    // A health bar in the air; width and height in thousandths of the picture's width.
    public void Bar(Vector3 place, float width, float height, float share, Vector3 colour) =>
        Bars.Add(
            new Vector4(place.X, place.Y, -place.Z, Math.Clamp(share, 0, 1)),
            new Vector4(width, height, 0, 0),
            new Vector4(colour, 1),
            Vector4.Zero
        );
}
