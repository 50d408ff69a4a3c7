using System.Numerics;

namespace Engine;

/// <summary>
/// Collects what is to be seen in one frame, as flat lists for the painter. Places are the game's: x right, y up, z
/// away from the camera.
/// </summary>
public class Stage(ModelLibrary models, SpriteSheet sprites)
{
    /// <summary>All figures of one model in this frame.</summary>
    internal sealed class Batch(Model model)
    {
        /// <summary>The model that they share.</summary>
        public readonly Model Model = model;

        /// <summary>The figures that are whole, those that dissolve, the scenery, and the outlines of whole ones.</summary>
        public readonly Instances Whole = new(),
            Dissolving = new(),
            Decoration = new(),
            Outlined = new();
    }

    /// <summary>The effects of one side of the fight.</summary>
    internal sealed class Side
    {
        /// <summary>
        /// Its shapes on the ground, its sprites that lie flat, and those that stand or face the camera.
        /// </summary>
        public readonly Instances Zones = new(),
            Flat = new(),
            Standing = new();

        public void Clear()
        {
            Zones.Count = 0;
            Flat.Count = 0;
            Standing.Count = 0;
        }
    }

    /// <summary>The models that it can show.</summary>
    public readonly ModelLibrary Models = models;

    /// <summary>The pictures that it can show.</summary>
    public readonly SpriteSheet Sprites = sprites;

    /// <summary>One batch for each model, by the model's index.</summary>
    internal readonly Batch[] Batches = [.. models.All.Select(m => new Batch(m))];

    /// <summary>The effects of the hero's side, and those of the enemies, which are drawn above them.</summary>
    internal readonly Side Own = new(),
        Hostile = new();

    /// <summary>The pieces of trails, the letters of damage numbers, and the health bars.</summary>
    internal readonly Instances Ribbons = new(),
        Digits = new(),
        Bars = new();

    /// <summary>The part matrices that were worked out for this frame's fine models, three rows each.</summary>
    internal Vector4[] Blended = []; // grows by whole rows of the poses' texture

    /// <summary>How many of those matrices are in use.</summary>
    internal int BlendedCount;

    /// <summary>How many of those matrices a frame has room for.</summary>
    internal const int BlendedPoses = 4096;

    /// <summary>The outline of figures that have none of their own.</summary>
    protected Vector3? Ink { get; init; }

    /// <summary>How many models have been added in this frame.</summary>
    public int Figures { get; private set; }

    /// <summary>Forgets all that was added, to begin a new frame.</summary>
    public virtual void Clear()
    {
        foreach (var batch in Batches)
        {
            batch.Whole.Count = 0;
            batch.Dissolving.Count = 0;
            batch.Decoration.Count = 0;
            batch.Outlined.Count = 0;
        }
        Own.Clear();
        Hostile.Clear();
        Ribbons.Count = 0;
        Digits.Count = 0;
        Bars.Count = 0;
        BlendedCount = 0;
        Figures = 0;
    }

    /// <summary>The ground in the picture; everything, unless the view says otherwise.</summary>
    private protected GroundInView InView = GroundInView.All;

    /// <summary>False for what lies outside the picture by more than its reach, in units.</summary>
    public bool Sees(Vector3 place, float reach) => InView.Holds(place, reach);

    /// <summary>Shows a model in this frame, unless it lies outside the picture.</summary>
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
        if ((BlendedCount + parts) * 3 > Blended.Length)
            Array.Resize(ref Blended, Blended.Length + PosesARow * 3);
        Span<Joint> joints = stackalloc Joint[model.Joints];
        if (pose.Motion is { } motion)
            motion.Sample(joints);
        else
            model.Sample(clip, clip.Phase(pose.Time) * clip.Length, joints);
        model.Place(joints, Blended.AsSpan(BlendedCount * 3));
        BlendedCount += parts;
        return BlendedStart(Models) + BlendedCount - parts;
    }

    /// <summary>
    /// The index of the first blended pose in the pose texture: they begin on a row of their own, behind all sampled
    /// ones.
    /// </summary>
    internal static int BlendedStart(ModelLibrary models) => (models.Poses + PosesARow - 1) / PosesARow * PosesARow;

    /// <summary>How many part matrices one row of the pose texture holds.</summary>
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

    // Nobody can tell more sprites than these apart, so further ones are left out.
    const int mostSprites = 5000;

    /// <summary>Shows a sprite in this frame, unless it lies outside the picture or there are too many.</summary>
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

    /// <summary>Shows a shape on the ground in this frame, unless it lies outside the picture.</summary>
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

    /// <summary>
    /// Shows a piece of a ribbon. Its sides are angles in the picture's plane, so that neighbours share their corners.
    /// </summary>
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

    /// <summary>
    /// Shows digits in the air, centred on the place and never hidden by figures. <paramref name="size"/> is their
    /// height in units.
    /// </summary>
    public void Number(ReadOnlySpan<char> text, Vector3 place, float size, Vector3 colour, float alpha = 1)
    {
        if (!Sees(place, size * 2))
            return;
        var x = 0f;
        foreach (char letter in text)
            x -= Room(letter) * size / 2;
        foreach (char letter in text)
        {
            var half = Room(letter) * size / 2;
            x += half;
            ref readonly var picture = ref Sprites[Sprites.Letter(letter)];
            Digits.Add(
                new Vector4(place.X + x, place.Y, -place.Z, 0),
                new Vector4(size * .8f, size, (int)Facing.Camera, 0),
                picture.Area,
                new Vector4(colour, alpha)
            );
            x += half;
        }
    }

    // How far a letter reaches along its line, in heights.
    static float Room(char letter) =>
        letter switch
        {
            'i' or '.' or '!' => .4f,
            's' => .6f,
            _ => .66f,
        };

    /// <summary>
    /// Shows a health bar in the air. Its width and height are in thousandths of the picture's width.
    /// </summary>
    public void Bar(Vector3 place, float width, float height, float share, Vector3 colour) =>
        Bars.Add(
            new Vector4(place.X, place.Y, -place.Z, Math.Clamp(share, 0, 1)),
            new Vector4(width, height, 0, 0),
            new Vector4(colour, 1),
            Vector4.Zero
        );
}
