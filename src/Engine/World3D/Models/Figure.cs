using System.Numerics;

namespace Engine;

/// <summary>
/// Shows a model at the place of its object. Fine models (heroes, pets, bosses) blend from clip to clip; the others
/// just switch.
/// </summary>
public sealed class Figure : ShownComponent
{
    string name = "";

    [NonSerialized]
    Model? model;

    [NonSerialized]
    Motion? motion;

    [NonSerialized]
    int clip;

    [NonSerialized]
    double started,
        flashed = double.MinValue;

    [NonSerialized]
    float flashLength,
        flashStrength;

    [NonSerialized]
    float own; // -1 to 1: no two of a horde are quite alike, nor in step

    /// <summary>The clock on which its clips and flashes run.</summary>
    public TimeKind Time;

    /// <summary>The factor on the speed of its clips.</summary>
    public float Speed = 1;

    /// <summary>How far it has fallen to embers, from 0 to 1.</summary>
    public float Dissolve;

    /// <summary>The share by which it is drawn taller; it gets slimmer by half of that.</summary>
    public float Stretch;

    /// <summary>The share by which it is drawn larger.</summary>
    public float Swell;

    /// <summary>The factor on its colours, and the light of its own that is added to them.</summary>
    public Vector3 Tint = Vector3.One,
        Glow;

    /// <summary>The colour of its outline; null leaves that to the stage.</summary>
    public Vector3? HullColour;

    /// <summary>How far from its object it is drawn. No rule sees this.</summary>
    public Vector3 Offset;

    /// <summary>How fast it is drawn spinning about the vertical, in degrees a second. No rule sees this.</summary>
    public float Spin;

    /// <summary>The name of its model.</summary>
    public string Name
    {
        get => name;
        set
        {
            if (name == value)
                return;
            name = value;
            model = null;
        }
    }

    /// <summary>Its model; a stand-in when no model has that name.</summary>
    public Model Model
    {
        get
        {
            if (model != null)
                return model;
            model = Book.Models.Get(name);
            motion = model.Fine ? new Motion(model) { Event = raised => Event?.Invoke(raised) } : null;
            clip = 0;
            return model;
        }
    }

    /// <summary>Tells the name of each event that a clip passes. Only heroes, pets and bosses have any.</summary>
    [field: NonSerialized]
    public event Action<string>? Event;

    double Now => Clock.TimeOf(Time);

    /// <summary>
    /// Starts a clip, fading to it over so many seconds. Nothing changes when the model lacks it, or when it is a loop
    /// that plays already.
    /// </summary>
    public void Play(string name, float fade = .05f)
    {
        int found = Find(name);
        if (found < 0 || Model.Clips[found].Loops && IsPlaying(name))
            return;
        clip = found;
        started = Now;
        motion?.Play(Model.Clips[found], fade);
    }

    /// <summary>Starts a clip when the running one is over. A model that is not fine starts it at once.</summary>
    public void Queue(string name, float fade = .1f)
    {
        int found = Find(name);
        if (found < 0)
            return;
        if (motion != null)
            motion.Queue(Model.Clips[found], fade);
        else
            Play(name);
    }

    int Find(string name)
    {
        int found = Model.ClipIndex(name);
        if (found < 0)
            World.Log.Once($"model '{Model.Name}' has no clip '{name}'");
        return found;
    }

    /// <summary>The seconds of a clip; 0 when the model lacks it.</summary>
    public float Length(string name) => Model.ClipIndex(name) is >= 0 and var found ? Model.Clips[found].Length : 0;

    /// <summary>Whether the clip of that name is running.</summary>
    public bool IsPlaying(string name)
    {
        var playing = motion?.Clip ?? Model.Clips[clip];
        return playing.Name == name
            && (motion?.IsPlaying ?? (playing.Loops || (Now - started) * Speed < playing.Length));
    }

    /// <summary>Whether the last flash is still to be seen.</summary>
    public bool IsFlashing => Now - flashed < flashLength;

    /// <summary>Lets it flash pale for so many seconds, as at a hit.</summary>
    /// <param name="strength">How much of its own colours the figure loses at first, 0 to 1.</param>
    public void Flash(float seconds, float strength = .8f)
    {
        flashStrength = strength;
        flashed = Now;
        flashLength = seconds;
    }

    protected override void Enabled()
    {
        base.Enabled();
        started = Now;
        flashed = double.MinValue;
        own = Theatre.Instance.Effects.NextSeed() * .618f % 2 - 1;
    }

    public override void Show(Stage stage)
    {
        var shown = Model;
        // A blended motion must go on while it is out of sight; any other figure can be skipped then.
        if (motion == null && !stage.Sees(Object.Position + Offset, 5 * Object.Scale.X * shown.Size))
            return;
        var (yaw, pitch) = Turn(Object.Rotation);
        if (Spin != 0)
            yaw = (float)((yaw + (Now - started) * Spin) % 360);
        var size = Object.Scale;
        // The shader keeps the volume of what it stretches; this undoes it for an object that is sized by sides.
        float ratio = size.X > 0 ? size.Y / size.X : 1,
            stretch = (ratio - 1) / (1 + ratio / 2);
        var pose = Pose.At(Object.Position + Offset, yaw);
        pose.Pitch = pitch;
        pose.Scale = size.X * (1 + Swell) / (1 - stretch / 2);
        pose.Stretch = stretch + Stretch;
        pose.Dissolve = Dissolve;
        pose.Tint = Tint;
        pose.Glow = Glow;
        pose.Outline = HullColour;
        pose.Ink = shown.Upright ? 0 : 1;
        float flash = (float)(Now - flashed) / flashLength;
        if (flash < 1)
            pose.Flash = flashStrength * (1 - flash);
        if (motion != null)
        {
            motion.Speed = Speed;
            motion.Advance(Clock.DeltaOf(Time));
            pose.Motion = motion;
        }
        else
        {
            pose.Clip = clip;
            double time = (Now - started) * Speed;
            if (shown.Clips[clip] is { Loops: true } loop)
                time = time % loop.Length + (own + 1) * shown.Cycle;
            pose.Time = (float)time;
        }
        if (shown.Front && !shown.Fine)
        {
            pose.Scale *= 1 + .07f * own;
            pose.Tint *= new Vector3(1 + .05f * own, 1 + .02f * own, 1 - .03f * own);
        }
        stage.Add(shown, pose);
    }

    // Degrees about the vertical, then forwards. A roll is left out.
    static (float Yaw, float Pitch) Turn(Quaternion rotation)
    {
        if (rotation is { X: 0, Z: 0 })
            return (float.RadiansToDegrees(2 * MathF.Atan2(rotation.Y, rotation.W)), 0);
        Vector3 forward = Vector3.Transform(Vector3.UnitZ, rotation),
            up = Vector3.Transform(Vector3.UnitY, rotation);
        float pitch = MathF.Atan2(-forward.Y, up.Y);
        var (sin, cos) = MathF.SinCos(pitch);
        return (
            float.RadiansToDegrees(MathF.Atan2(forward.X * cos + up.X * sin, forward.Z * cos + up.Z * sin)),
            float.RadiansToDegrees(pitch)
        );
    }
}
