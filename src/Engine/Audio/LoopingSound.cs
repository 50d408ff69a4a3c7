namespace Engine;

/// <summary>
/// Plays a sound in a loop while its object is shown, as the flame thrower does. No limit on voices counts it.
/// </summary>
public sealed class LoopingSound : Component
{
    /// <summary>The name of the sound.</summary>
    public string Clip = "";

    [NonSerialized]
    Voice? voice;
    float volume = 1;

    /// <summary>Its volume, from 0 to 1.</summary>
    public float Volume
    {
        get => volume;
        set
        {
            volume = value;
            if (voice != null)
                voice.Volume = value;
        }
    }

    protected override void Enabled()
    {
        voice = Audio.Instance.Borrow(Audio.Instance.Clip(Clip));
        Volume = volume;
    }

    protected override void Disabled()
    {
        if (voice != null)
            Audio.Instance.Return(voice);
        voice = null;
    }
}
