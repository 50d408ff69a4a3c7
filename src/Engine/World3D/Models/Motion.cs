namespace Engine;

// Plays the clips of one figure and blends from one to the next: heroes, pets, bosses, model views.
public sealed class Motion(Model model)
{
    readonly Joint[] old = new Joint[model.Joints];
    float fade,
        faded; // seconds of the running blend, and how many are over
    Clip? next;
    float nextFade;

    public Model Model => model;
    public Clip Clip { get; private set; } = model.Clips[0];
    public float Time { get; private set; }
    public float Speed = 1;
    public bool IsPlaying { get; private set; } = true;

    // Called with the name of an event when the clip passes it.
    public Action<string>? Event;

    public void Play(Clip clip, float fade = .1f)
    {
        Span<Joint> now = stackalloc Joint[old.Length];
        Sample(now);
        now.CopyTo(old);
        Clip = clip;
        Time = 0;
        IsPlaying = true;
        next = null;
        this.fade = fade;
        faded = 0;
    }

    // Starts when the running clip has ended, at once if it loops or stands.
    public void Queue(Clip clip, float fade = .1f)
    {
        if (Clip.Loops || !IsPlaying)
            Play(clip, fade);
        else
        {
            next = clip;
            nextFade = fade;
        }
    }

    public void Advance(float seconds)
    {
        faded += seconds;
        if (!IsPlaying)
            return;
        float before = Time;
        Time += seconds * Speed;
        RaiseEvents(before, Time);
        if (Clip.Loops || Time < Clip.Length)
            return;
        Time = Clip.Length;
        IsPlaying = false;
        if (next != null)
            Play(next, nextFade);
    }

    void RaiseEvents(float from, float to)
    {
        if (Clip.Events.Count == 0 || Event == null)
            return;
        var clip = Clip;
        float start = clip.Loops ? MathF.Floor(from / clip.Length) * clip.Length : 0;
        do
        {
            for (int i = 0; i < clip.Events.Count; i++)
            {
                var (time, name) = clip.Events[i];
                if (start + time >= from && start + time < to)
                    Event(name);
                if (Clip != clip)
                    return; // the event has started another clip
            }
            start += clip.Length;
        } while (clip.Loops && start < to);
    }

    internal void Sample(Span<Joint> joints)
    {
        model.Sample(Clip, Clip.Phase(Time) * Clip.Length, joints);
        if (faded >= fade)
            return;
        float share = faded / fade;
        for (int i = 0; i < joints.Length; i++)
            joints[i] = Joint.Blend(old[i], joints[i], share);
    }
}
