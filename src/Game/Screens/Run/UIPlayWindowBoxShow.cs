using Engine;

namespace Game;

// One chest of a box stage: to be won, won, or none.
public sealed class UIPlayWindowBoxShow : Component
{
    public Element greyBox,
        closeGo,
        questionGo,
        forkGo;
    public Picture iconImage;

    [NonSerialized]
    bool m_IsShow;

    public void InitData(bool isShow, int boxId)
    {
        m_IsShow = isShow;
        greyBox.Shown = isShow;
        closeGo.Shown = !isShow;
        iconImage.Hide();
        questionGo.Hide();
        forkGo.Hide();
        if (isShow)
            iconImage.Sprite = Config._itemConfig.IconOf(boxId);
    }

    // It is won.
    public void SetIcon()
    {
        if (!m_IsShow)
            return;
        greyBox.Hide();
        iconImage.Show();
    }

    // Before the run: a chest may come here, or there is no room.
    public void SetBox(bool mayCome)
    {
        InitData(mayCome, 0);
        greyBox.Shown = false;
        closeGo.Shown = false;
        questionGo.Shown = mayCome;
        forkGo.Shown = !mayCome;
    }
}
