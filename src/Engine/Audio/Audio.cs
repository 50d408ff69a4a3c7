namespace Engine;

// Everything that sounds. Works the same without a device, where only "which voices play" is left of it.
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

    internal Audio(string folder, Action<string> log)
    {
        this.log = log;
        book = new SoundBook(folder, log);
        Music.Loop = true;
    }

    public Voice Music => voices[^1];

    // Silences all without touching what the player has chosen, as under an ad.
    public bool Muted;

    public IEnumerable<Voice> Playing => voices.Where(v => v.IsPlaying);
    public IEnumerable<AudioClip> Clips => book.Clips.Values;

    // For a player with ears: renders all sounds in the background and opens the sound device.
    public Task Open()
    {
        device ??= new SoundDevice(mixer);
        return Render();
    }

    internal Task Render() => book.Render(closing.Token);

    public AudioClip Clip(string name)
    {
        if (book.Clips.TryGetValue(name, out var clip))
            return clip;
        log($"no sound '{name}'");
        return book.Clips[name] = new AudioClip(name, book.Silence);
    }

    // Null when there are enough copies already, or no voice is left.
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

    public void Stop(AudioClip clip)
    {
        foreach (var voice in voices.AsSpan(0, Effects))
            if (voice.Plays(clip))
                voice.Stop();
    }

    public void StopEffects()
    {
        foreach (var voice in voices.AsSpan(0, Effects))
            voice.Stop();
    }

    // A looping voice for one owner, outside all limits. Null when too many are out.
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

    public void Return(Voice voice)
    {
        voice.Stop();
        voice.Borrowed = false;
    }

    // Once a frame, also in a pause: starts what the frame asked for and ends what has played out.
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

    // A tune or a loop is never cut off.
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

    // What the device would play next.
    internal void Fill(Span<float> block) => mixer.Fill(block);

    public void Dispose()
    {
        closing.Cancel();
        device?.Dispose();
    }
}
