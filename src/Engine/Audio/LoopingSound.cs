namespace Engine;

// Sounds while its object is shown, outside all limits. A flame thrower has one.
public sealed class LoopingSound : Component
{
    public string Clip = "";

    [NonSerialized]
    Voice? voice;
    float volume = 1;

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
