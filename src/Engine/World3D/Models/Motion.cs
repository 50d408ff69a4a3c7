namespace Engine;

/// <summary>Plays the clips of one figure and blends from one to the next: heroes, pets, bosses, model views.</summary>
public sealed class Motion(Model model)
{
    readonly Joint[] old = new Joint[model.Joints];
    float fade,
        faded; // seconds of the running blend, and how many are over
    Clip? next;
    float nextFade;

    /// <summary>The clip that plays, or played last.</summary>
    public Clip Clip { get; private set; } = model.Clips[0];
    public float Time { get; private set; }

    /// <summary>The factor on the speed of its clips.</summary>
    public float Speed = 1;

    /// <summary>False once a clip that does not loop has ended.</summary>
    public bool IsPlaying { get; private set; } = true;

    /// <summary>Is called with the name of each event that the clip passes.</summary>
    public Action<string>? Event { get; init; }

    /// <summary>Starts a clip, blending from the present pose over so many seconds.</summary>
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

    /// <summary>Starts a clip when the running one has ended; at once if that one loops or has ended already.</summary>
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

    /// <summary>Plays so many seconds.</summary>
    public void Advance(float seconds)
    {
        faded += seconds;
        if (!IsPlaying)
            return;
        float before = Time;
        Time += seconds * Speed;
        RaiseEvents(before, Time);
        if (Clip.Loops)
        {
            // Counted on for days, it would grow too coarse to advance.
            Time %= Clip.Length;
            return;
        }
        if (Time < Clip.Length)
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
        float start = 0;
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

    /// <summary>Works out all joints as they stand now.</summary>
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
