using Engine;

namespace Game;

/// <summary>The talents tab. Its page 0 is the ladder of talents, page 1 the album of weapons.</summary>
public sealed class UITalentPanel : Component, ITalentPages
{
    public List<UITalentPageBtn> btnList;
    public Element talentGo,
        collectGo;

    [NonSerialized]
    int curPageId = -1;

    protected override void Created()
    {
        for (var i = 0; i < btnList.Count; i++)
            btnList[i].InitData(this, i, i == ITalentPages.Ladder ? talentGo : collectGo);
    }

    protected override void Enabled()
    {
        SelectPage(ITalentPages.Ladder);
        foreach (var button in btnList)
            button.RefreshRedPoint();
    }

    /// <summary>Shows the ladder or the album.</summary>
    public void SelectPage(int index)
    {
        if (index == curPageId)
            return;
        foreach (var button in btnList)
            button.Select(index);
        curPageId = index;
    }
}
