namespace Engine;

/// <summary>Turns its element slowly round and round, in real time: the rays behind a reward.</summary>
public class Spin : Component
{
    public float degreesPerSecond = 9;

    protected override void Frame() => ((Element)Object).Turn = -(float)(Clock.RealTime * degreesPerSecond % 360);
}
