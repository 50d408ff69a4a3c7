namespace Engine;

/// <summary>Fades its element in each time it is shown, as the dim behind a dialog does.</summary>
public class FadeIn : Component
{
    public float seconds = .16f;

    protected override void Enabled()
    {
        var element = (Element)Object;
        element.Alpha = 0;
        Tween.Alpha(element, 1, seconds).Real();
    }
}
