using Engine;

namespace Game;

/// <summary>The tab of one of the fund's pages.</summary>
public sealed class UIFoundationRoundItem : Component
{
    public Element selectGo,
        redPointGo,
        lockedGo;

    [NonSerialized]
    int m_RoundId;

    [NonSerialized]
    UIFoundationPanel m_Panel;

    bool IsOpen => Shop.CheckFoundationRoundActive(m_RoundId);

    /// <summary>Tells the tab which round it opens.</summary>
    public void InitData(UIFoundationPanel panel, int roundId)
    {
        m_Panel = panel;
        m_RoundId = roundId;
    }

    /// <summary>Redraws padlock and red point, and lights the tab if that round is its own.</summary>
    public void RefreshShow(int selected)
    {
        lockedGo.Shown = !IsOpen;
        ((Element)Object).Grey = !IsOpen;
        selectGo.Shown = selected == m_RoundId;
        redPointGo.Shown = Shop.CheckFoundationRedPoint(m_RoundId);
    }

    public void BtnOnSelectClick()
    {
        if (IsOpen)
            m_Panel.SelectRoundId(m_RoundId);
    }
}
