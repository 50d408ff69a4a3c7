using Engine;

namespace Game;

/// <summary>One of the sixteen places round which the light runs.</summary>
public sealed class UIHorseLampItem : Component
{
    public Picture iconImage,
        farmeImage;
    public Element selectGo;
    public string m_ResultSelectClip = "select";

    [NonSerialized]
    Tween farmeSequence;

    public int index { get; private set; }

    /// <summary>Shows an upgrade's picture at a place, from 0, and names the skin that it gets as a winner.</summary>
    public void InitData(string sprite, int id, string winnerSkin)
    {
        HideAll();
        index = id;
        iconImage.Sprite = sprite;
        selectGo.Skin = Ui.Current.Skin(winnerSkin);
    }

    /// <summary>Puts out the light and the winner's mark.</summary>
    public void HideAll()
    {
        farmeSequence.Kill();
        selectGo.Hide();
        farmeImage.Opacity = 0;
    }

    /// <summary>Marks this place as a winner.</summary>
    public void ResultSelect()
    {
        Sounds.PlayerSoundEffect(m_ResultSelectClip, 1);
        selectGo.Show();
        Motions.Steps((Element)Object, (1.2f, .1f), (.9f, .15f), (1, .05f));
    }

    /// <summary>Flashes as the light passes.</summary>
    public void FarmeLampTween()
    {
        farmeSequence.Kill();
        farmeImage.Opacity = 1;
        // Also a slow frame shows it in its full light first.
        farmeSequence = Tween.Opacity(farmeImage, 0, .15f).Delay(Clock.RealDelta).Real();
    }
}
