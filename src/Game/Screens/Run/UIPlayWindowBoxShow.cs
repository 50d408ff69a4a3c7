using Engine;

namespace Game;

/// <summary>One chest of a box stage: to be won, won, or none.</summary>
public sealed class UIPlayWindowBoxShow : Component
{
    public Element greyBox,
        closeGo,
        questionGo,
        forkGo;
    public Picture iconImage;

    [NonSerialized]
    bool m_IsShow;

    /// <summary>Shows a box that is still to be won, or a slot without one.</summary>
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

    /// <summary>Shows the slot's box as won.</summary>
    public void SetIcon()
    {
        if (!m_IsShow)
            return;
        greyBox.Hide();
        iconImage.Show();
    }

    /// <summary>For the sweep dialog: shows whether a new box would still find room in this slot.</summary>
    public void SetBox(bool mayCome)
    {
        InitData(mayCome, 0);
        greyBox.Shown = false;
        closeGo.Shown = false;
        questionGo.Shown = mayCome;
        forkGo.Shown = !mayCome;
    }
}
