namespace Engine;

// A place in the mix. A stopped voice keeps its clip but does not count as playing.
public sealed class Voice
{
    public AudioClip? Clip;
    public float Volume = 1,
        Pitch = 1;
    public bool Loop;
    public bool Paused; // silent, and goes on from the same place

    public bool IsPlaying { get; private set; }

    internal bool Asked; // starts with the end of the frame
    internal bool Borrowed;
    internal int Starts;
    internal float Left,
        Level = 1;
    internal double Shift;
    internal double Started; // ms
    internal Samples? Samples;

    // From the start. It counts at once, so that the limits hold within one frame.
    public void Play() => IsPlaying = Asked = Clip != null;

    public void Stop() => IsPlaying = Asked = false;

    public bool Plays(AudioClip clip) => IsPlaying && Clip == clip;
}
