namespace Engine;

// Comes up softly each time it is shown: the dim behind a dialog.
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
