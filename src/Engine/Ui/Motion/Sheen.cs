namespace Engine;

/// <summary>Lets a band of light cross the face of its button every few seconds.</summary>
public class Sheen : Component
{
    const float Every = 4,
        Crossing = .7f;

    protected override void Frame()
    {
        if (Object is Button button)
            button.SheenAt = (float)(Clock.RealTime % Every) / Crossing;
    }
}
