using Engine;

namespace Game;

// One of the sixteen places round which the light runs.
public sealed class UIHorseLampItem : Component
{
    public Picture iconImage,
        farmeImage;
    public Element selectGo;
    public string normalSelectSp = "",
        redSelectSp = ""; // the grounds of a winner's frame

    [NonSerialized]
    Tween farmeSequence;

    public int index { get; private set; }

    public void InitData(string sprite, int id, bool isRed)
    {
        HideAll();
        index = id;
        iconImage.Sprite = sprite;
        selectGo.Skin = Ui.Current.Skin(isRed ? redSelectSp : normalSelectSp);
    }

    public void HideAll()
    {
        farmeSequence.Kill();
        selectGo.Hide();
        farmeImage.Opacity = 0;
    }

    public void ResultSelect()
    {
        Sounds.PlayerSoundEffect("select", 1);
        selectGo.Show();
        Motions.Steps((Element)Object, (1.2f, .1f), (.9f, .15f), (1, .05f));
    }

    // The light passes.
    public void FarmeLampTween()
    {
        farmeSequence.Kill();
        farmeImage.Opacity = 1;
        farmeSequence = Tween.Opacity(farmeImage, 0, .15f).Real();
    }
}
