using Engine;
using Tables;

namespace Game;

/// <summary>
/// The row of one role level: three small talents on a winding path, and sometimes a main talent beside them.
/// </summary>
public sealed class UITalentItem : Component
{
    public Element levelGo,
        ledgeGo;
    public Label levelText;
    public List<UITalentButton> talentList;
    public UITalentButton talent_2;

    [NonSerialized]
    int levelId;

    [NonSerialized]
    UITalentPage m_TalentPanel;

    IEnumerable<UITalentButton> All => talentList.Append(talent_2);

    /// <summary>Shows the talents of a role level.</summary>
    public void InitData(int index, UITalentPage page)
    {
        levelId = index;
        m_TalentPanel = page;
        levelText.Text = index.ToString();
        var small = Config._talentConfig.GetInfo(TalentLine.Ordinary, index);
        foreach (var button in talentList)
            button.Object.Shown = small.Count >= talentList.Count;
        if (small.Count >= talentList.Count)
            for (var i = 0; i < talentList.Count; i++)
            {
                var place = index % 2 == 0 ? i : talentList.Count - 1 - i;
                talentList[i].InitData(small[place].index, this, place);
            }
        // Each talent is drawn after the one that follows it, so that it covers the end of that one's bar.
        foreach (var button in index % 2 == 0 ? talentList : Enumerable.Reverse(talentList))
            button.Object.SetFirst();
        ledgeGo.SetFirst();
        var main = Config._talentConfig.GetInfo(TalentLine.Main, index);
        talent_2.Object.Shown = main.Count > 0;
        if (main.Count > 0)
            talent_2.InitData(main[0].index, this, 0);
        Refresh();
    }

    /// <summary>Redraws the level and its talents.</summary>
    public void Refresh()
    {
        levelGo.Grey = Account.CurRoleLevel < levelId;

        foreach (var button in All)
            button.OnRefresh();
    }

    /// <summary>Redraws which talents come next and can be learned.</summary>
    public void RefreshRedPoint()
    {
        foreach (var button in All)
            button.RedPointRefresh();
    }

    /// <summary>Opens the tip beside a talent. The callback runs once that talent is learned.</summary>
    public void ShowTalentTips(int talentId, Element button, Action callback) =>
        m_TalentPanel.SetTalentTips(talentId, button, callback);
}
