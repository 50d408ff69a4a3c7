using Engine;
using Tables;

namespace Game;

// A slot of the wheel.
public sealed class TurntableItem : Component
{
    static readonly string[] colours = ["violet", "sky", "leaf", "grape", "amber", "berry"];

    public Label des;
    public Picture slotImage,
        flickerAnim;

    [NonSerialized]
    Tween flicker;

    public bool IsFlickering => flicker.IsRunning;

    public void Init(int id, int multiple, int colour)
    {
        ((Element)Object).Turn = -30 * id;
        slotImage.Sprite = $"wheel_slot({colours[colour % colours.Length]})";
        des.Text = $"x{multiple}";
        FlickerAnim(false);
    }

    public void FlickerAnim(bool playBool)
    {
        flicker.Kill();
        flickerAnim.Shown = playBool;
        flickerAnim.Alpha = 0;
        if (playBool)
            flicker = Tween.Alpha(flickerAnim, .75f, .18f).Yoyo(6);
    }
}
