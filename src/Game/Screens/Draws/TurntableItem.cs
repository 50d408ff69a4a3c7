using Engine;

namespace Game;

/// <summary>A slot of the wheel.</summary>
public sealed class TurntableItem : Component
{
    // One ramp for each row of the wheel's table. It paints the slot, and outlines its label.
    static readonly string[] textColor = ["violet", "sky", "leaf", "grape", "amber", "berry"];

    public Label des;
    public Picture slotImage,
        flickerAnim;

    [NonSerialized]
    Tween flicker;

    /// <summary>Whether the slot still blinks as the winner.</summary>
    public bool IsFlickering => flicker.IsRunning;

    /// <summary>Turns the slot to its place, from 0 at the top, and paints it in the colour of its table row.</summary>
    public void Init(int id, string label, int textColorId)
    {
        ((Element)Object).Turn = -30 * id;
        var ramp = textColor[textColorId % textColor.Length];
        slotImage.Sprite = $"wheel_slot({ramp})";
        des.Style = des.Style with { Outline = Ui.Current.Palette.Ramp(ramp).Out };
        des.Text = label;
        FlickerAnim(false);
    }

    /// <summary>Starts or stops the blinking that marks the winner.</summary>
    public void FlickerAnim(bool playBool)
    {
        flicker.Kill();
        flickerAnim.Shown = playBool;
        flickerAnim.Alpha = 0;
        if (playBool)
            flicker = Tween.Alpha(flickerAnim, .75f, .18f).Yoyo(6);
    }
}
