using System.Numerics;
using Engine;

namespace Game;

/// <summary>A held upgrade: as a small cell with its picture and stars, or as a full card with its words.</summary>
public sealed class UIHorseLampShowItem : Component
{
    const float Away = 800;

    public Element loadGo,
        starGo,
        redStarGo;
    public Picture iconImage;
    public List<Picture> starList;

    // Only the full card has these.
    public Element? loadImage;
    public Label? nameText,
        mesText;
    public string m_cardShowClip = "card";

    [NonSerialized]
    Tween m_Sequence;

    /// <summary>Shows the picture alone, or an empty place.</summary>
    public void InitData(bool isShow, string sprite)
    {
        m_Sequence.Kill();
        loadGo.Shown = isShow;
        iconImage.Zoom = 1;
        iconImage.Sprite = sprite;
        starGo.Hide();
        redStarGo.Hide();
    }

    /// <summary>Shows the picture with the stars of its level, or an empty place.</summary>
    public void InitData(bool isShow, string sprite, int level)
    {
        InitData(isShow, sprite);
        OptionPictures.ShowStars(level, starList, starGo, redStarGo);
    }

    /// <summary>
    /// Shows the full card on the skin "back". It slides in after index times moveTime seconds of real time.
    /// </summary>
    public void InitData(
        string sprite,
        string name,
        string description,
        int level,
        string back,
        int index,
        float moveTime
    )
    {
        InitData(isShow: true, sprite, level);
        nameText!.Text = name;
        mesText!.Text = description;
        loadImage!.Skin = Ui.Current.Skin(back);
        loadGo.Nudge = new Vector2(-Away, 0);
        After(index * moveTime, () => Sounds.PlayerSoundEffect(m_cardShowClip, 1), TimeKind.Real);
        m_Sequence = Tween
            .Number(-Away, 0, moveTime, x => loadGo.Nudge = new Vector2(x, 0))
            .On(loadGo)
            .Delay(index * moveTime)
            .Real();
    }

    /// <summary>Lets the picture pulse: this weapon goes with a card on offer.</summary>
    public void Beckon() => m_Sequence = iconImage.Beckon();
}
