using Engine;

namespace Game;

// A place for a held upgrade: its picture, and its level or the red mark.
public class UIHorseLampShowItem : Component
{
    public Element loadGo,
        starGo,
        redStarGo;
    public Picture iconImage;
    public Label levelText;

    [NonSerialized]
    Tween pulse;

    public void InitData(bool isShow, string sprite, int level)
    {
        StandStill();
        loadGo.Shown = isShow;
        iconImage.Sprite = sprite;
        levelText.ShowNumber(level);
        starGo.Shown = level < 6;
        redStarGo.Shown = level >= 6;
    }

    // It goes with one of the cards on offer.
    public void Beckon() => pulse = iconImage.Beckon();

    public void StandStill()
    {
        pulse.Kill();
        iconImage.Zoom = 1;
    }
}
