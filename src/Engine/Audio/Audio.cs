namespace Engine;

/// <summary>Plays all sounds and music. Without a sound device it still keeps track of which voices play.</summary>
public sealed class Audio : Single<Audio>, IDisposable
{
    const int Effects = 64,
        Own = 8,
        Copies = 16,
        CopiesBeforeIdle = 8;
    const float DuckSeconds = .06f;

    readonly SoundBook book;
    readonly Action<string> log;
    readonly Random random = new(1); // never the battle's: sound must not change a run
    readonly Voice[] voices = [.. Enumerable.Range(0, Effects + Own + 1).Select(_ => new Voice())];
    readonly Mixer.Part[] parts = new Mixer.Part[Effects + Own + 1];
    readonly Mixer mixer = new(Effects + Own + 1);
    readonly CancellationTokenSource closing = new();
    SoundDevice? device;
    double now; // ms
    float music = 1,
        fight = 1; // how far each has stepped back

    public Audio()
        : this(Path.Combine(Device.ContentFolder, "sounds"), World.Current.Log.Info)
    {
        Singles.OnForget(Dispose);
        World.Current.On(Phase.Draw, () => Update(World.Current.Clock.RawDelta));
    }

    /// <summary>Reads the recipes and songs of a folder. Nothing is rendered before <see cref="Render"/>.</summary>
    internal Audio(string folder, Action<string> log)
    {
        this.log = log;
        book = new SoundBook(folder, log);
        Music.Loop = true;
    }

    /// <summary>The one voice of the music, which loops.</summary>
    public Voice Music => voices[^1];

    /// <summary>True silences everything without changing the player's settings, as under an ad.</summary>
    public bool Muted;

    /// <summary>The voices that are playing, the music's included.</summary>
    public IEnumerable<Voice> Playing => voices.Where(v => v.IsPlaying);

    /// <summary>All sounds and songs that it knows.</summary>
    public IEnumerable<AudioClip> Clips => book.Clips.Values;

    /// <summary>
    /// Opens the sound device and renders all sounds in the background. The task ends when the effects are ready.
    /// </summary>
    public Task Open()
    {
        device ??= new SoundDevice(mixer);
        return Render();
    }

    /// <summary>Renders all sounds in the background. The task ends when the effects are ready.</summary>
    internal Task Render() => book.Render(closing.Token);

    /// <summary>The sound of that name. An unknown name is logged once and gives a silent clip.</summary>
    public AudioClip Clip(string name)
    {
        if (book.Clips.TryGetValue(name, out var clip))
            return clip;
        log($"no sound '{name}'");
        return book.Clips[name] = new AudioClip(name, book.Silence);
    }

    /// <summary>Starts a sound. Returns null when enough copies of it play already, or no voice is free.</summary>
    /// <param name="pitch">The factor on its speed.</param>
    /// <param name="alone">True starts it only when no copy of it plays.</param>
    public Voice? Play(AudioClip clip, float volume = 1, float pitch = 1, bool loop = false, bool alone = false)
    {
        int copies = 0,
            before = 0;
        Voice? idle = null;
        foreach (var voice in voices.AsSpan(0, Effects))
        {
            if (voice.Plays(clip))
                copies++;
            else if (idle == null && !voice.IsPlaying)
            {
                idle = voice;
                before = copies;
            }
        }
        if (idle == null || alone && copies > 0 || copies >= Copies || before >= CopiesBeforeIdle)
            return null;
        idle.Clip = clip;
        idle.Volume = volume;
        idle.Pitch = pitch;
        idle.Loop = loop;
        idle.Paused = false;
        idle.Play();
        return idle;
    }

    /// <summary>Stops every copy of an effect.</summary>
    public void Stop(AudioClip clip)
    {
        foreach (var voice in voices.AsSpan(0, Effects))
            if (voice.Plays(clip))
                voice.Stop();
    }

    /// <summary>
    /// Stops all effects, but not the music and the borrowed voices. What was asked for in this very frame belongs to what
    /// comes next and still sounds, unless it loops.
    /// </summary>
    public void StopEffects()
    {
        foreach (var voice in voices.AsSpan(0, Effects))
            if (!voice.Asked || voice.Loop)
                voice.Stop();
    }

    /// <summary>
    /// Starts a looping voice that no limit counts, until <see cref="Return"/>. Null when too many are borrowed.
    /// </summary>
    public Voice? Borrow(AudioClip clip)
    {
        foreach (var voice in voices.AsSpan(Effects, Own))
        {
            if (voice.Borrowed)
                continue;
            voice.Borrowed = true;
            voice.Clip = clip;
            voice.Volume = 1;
            voice.Pitch = 1;
            voice.Loop = true;
            voice.Paused = false;
            voice.Play();
            return voice;
        }
        return null;
    }

    /// <summary>Stops a borrowed voice and frees it.</summary>
    public void Return(Voice voice)
    {
        voice.Stop();
        voice.Borrowed = false;
    }

    /// <summary>
    /// Starts what this frame has asked for and ends what has played out. It runs in every frame, also in a pause.
    /// </summary>
    internal void Update(float seconds)
    {
        now += seconds * 1000;
        foreach (var family in book.Families)
            family.Sounding = 0;
        foreach (var voice in voices)
        {
            if (!voice.IsPlaying || voice.Asked || voice.Paused)
                continue;
            voice.Left -= seconds;
            if (voice.Left <= 0 && !voice.Loop)
                voice.Stop();
            else
                voice.Clip!.Family.Sounding++;
        }
        for (int i = 0; i < voices.Length; i++)
            if (voices[i].Asked)
                Start(voices[i], limited: i < Effects);
        StepBack(seconds);
        if (device != null)
            Mix();
    }

    void Start(Voice voice, bool limited)
    {
        voice.Asked = false;
        var clip = voice.Clip!;
        var family = clip.Family;
        if (limited && family != book.Silence)
        {
            var isEarly = now - (family.Apart ? clip.LastStart : family.LastStart) < family.Gap;
            if (!isEarly && family.Apart && family.Sounding >= family.Most)
                EndOldest(family, voice);
            if (isEarly || family.Sounding >= family.Most)
            {
                voice.Stop();
                return;
            }
            family.LastStart = now;
            clip.LastStart = now;
            voice.Started = now;
            family.Sounding++;
            if (family.Duck is var (_, _, ms))
                family.DuckedUntil = now + ms;
            if (clip.Song != null)
                Music.Stop(); // victory and defeat end the theme
        }
        (voice.Samples, voice.Shift) = clip.Next(now, random);
        voice.Level = limited ? (float)Tone.Gain(-1.5 * random.NextDouble()) : 1;
        voice.Left = clip.Seconds / (voice.Pitch * (float)Tone.Shift(voice.Shift));
        voice.Starts++;
    }

    // Makes room by ending the family's oldest sound. A tune or a loop is never cut off.
    void EndOldest(SoundFamily family, Voice newest)
    {
        Voice? oldest = null;
        foreach (var voice in voices.AsSpan(0, Effects))
            if (
                voice != newest
                && voice is { IsPlaying: true, Asked: false, Loop: false, Clip.Song: null }
                && voice.Clip.Family == family
            )
                if (oldest == null || voice.Started < oldest.Started)
                    oldest = voice;
        if (oldest == null)
            return;
        oldest.Stop();
        family.Sounding--;
    }

    void StepBack(float seconds)
    {
        float quietMusic = 0,
            quietFight = 0;
        foreach (var family in book.Families)
        {
            if (family.Duck is not var (byMusic, byFight, _) || now >= family.DuckedUntil)
                continue;
            quietMusic = Math.Min(quietMusic, byMusic);
            quietFight = Math.Min(quietFight, byFight);
        }
        float most = seconds / DuckSeconds;
        music += Math.Clamp((float)Tone.Gain(quietMusic) - music, -most, most);
        fight += Math.Clamp((float)Tone.Gain(quietFight) - fight, -most, most);
    }

    /// <summary>Hands the present state of all voices to the mixer.</summary>
    internal void Mix()
    {
        for (int i = 0; i < voices.Length; i++)
        {
            var voice = voices[i];
            if (voice.Loop && voice.Samples == null && voice.IsPlaying)
                voice.Samples = voice.Clip!.Next(now, random).Samples;
            float gain = voice.IsPlaying && !Muted ? voice.Volume * voice.Level * Ducking(voice) : 0;
            parts[i] = new Mixer.Part(
                voice.Samples,
                gain,
                voice.Pitch * (float)Tone.Shift(voice.Shift),
                voice.Loop,
                voice.Paused,
                voice.Starts
            );
        }
        mixer.Want(parts);
    }

    float Ducking(Voice voice)
    {
        if (voice == Music)
            return music;
        return voice.Clip!.Family.Fight ? fight : 1;
    }

    /// <summary>Fills a block with what the device would play next.</summary>
    internal void Fill(Span<float> block) => mixer.Fill(block);

    public void Dispose()
    {
        closing.Cancel();
        device?.Dispose();
    }
}
