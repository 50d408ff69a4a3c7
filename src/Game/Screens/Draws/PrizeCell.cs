using Engine;

namespace Game;

/// <summary>One prize on a raffle's board.</summary>
public abstract class PrizeCell : Component
{
    /// <summary>What the frame of a cell can do.</summary>
    public enum Lamp
    {
        /// <summary>Lights up and fades, as the running light passes.</summary>
        Fade,
        Blink,

        /// <summary>Shimmers until it is stopped.</summary>
        Glow,
    }

    // The plates from the rarest down; the tables count them from 1.
    static readonly string[] spList = ["UI_Plate_5", "UI_Plate_4", "UI_Plate_3", "UI_Plate_2"];

    public Picture loadImage,
        iconImage;
    public Element selectGo,
        farmeImage,
        cancelGo;
    public Label numberText;
    public string m_ResultSelectClip = "prize";

    [NonSerialized]
    Tween farmeSequence;

    /// <summary>Shows a prize on the plate of its rarity, counted from 1 for the rarest.</summary>
    protected void Show(int itemId, int number, int loadId)
    {
        iconImage.Sprite = Config._itemConfig.IconOf(itemId);
        numberText.Text = $"x{Common.ConvertIntToString(number)}";
        loadImage.Sprite = spList.ElementAtOrDefault(loadId - 1) ?? spList[^1];
    }

    /// <summary>Puts the lights out, and crosses the prize out if it can no longer be won.</summary>
    protected void Refresh(bool isGone)
    {
        HideAll();
        cancelGo.Shown = isGone;
    }

    /// <summary>Puts out the frame and takes away the mark of the last draw.</summary>
    public void HideAll()
    {
        farmeSequence.Kill();
        farmeImage.Alpha = 0;
        selectGo.Hide();
    }

    /// <summary>Lights the frame, in real time.</summary>
    public void FarmeLampTween(Lamp behaviorId)
    {
        farmeSequence.Kill();
        farmeImage.Alpha = 1;
        farmeSequence = behaviorId switch
        {
            // Also a slow frame shows it in its full light first.
            Lamp.Fade => Tween.Alpha(farmeImage, 0, .15f).Delay(Clock.RealDelta),
            Lamp.Blink => Tween.Alpha(farmeImage, 1, .05f).Then(() => farmeImage.Alpha = 0),
            _ => Tween.Alpha(farmeImage, .9f, .1f).Yoyo(),
        };
        farmeSequence.Real();
    }

    /// <summary>Marks the prize as drawn.</summary>
    public void ResultSelect()
    {
        Sounds.PlayerSoundEffect(m_ResultSelectClip, 1);
        selectGo.Show();
        Motions.Steps((Element)Object, (1.2f, .1f), (.9f, .15f), (1, .05f));
    }
}
