using System.Numerics;
using Engine;
using Tables;

namespace Game;

// One role level: three small talents on a winding path, and sometimes a great one beside them.
public sealed class UITalentItem : Component
{
    const int Small = 1,
        Great = 2;

    public Element levelGo;
    public Label levelText;
    public List<UITalentButton> talentList;
    public UITalentButton talent_2;

    [NonSerialized]
    int levelId;

    [NonSerialized]
    UITalentPage m_TalentPanel;

    static TalentConfig Config => ConfigAssetsMgr.Instance._talentConfig;

    IEnumerable<UITalentButton> All => talentList.Append(talent_2);

    public void InitData(int index, UITalentPage page)
    {
        levelId = index;
        m_TalentPanel = page;
        levelText.Text = index.ToString();
        var small = Config.GetInfo(Small, index);
        foreach (var button in talentList)
            button.Object.Shown = small.Count >= talentList.Count;
        if (small.Count >= talentList.Count)
            for (var i = 0; i < talentList.Count; i++)
            {
                var place = index % 2 == 0 ? i : talentList.Count - 1 - i;
                talentList[i].InitData(small[place].index, this, place);
            }
        // Each lies over the bar that leads to it.
        foreach (var button in index % 2 == 0 ? talentList : Enumerable.Reverse(talentList))
            button.Object.SetFirst();
        var great = Config.GetInfo(Great, index);
        talent_2.Object.Shown = great.Count > 0;
        if (great.Count > 0)
            talent_2.InitData(great[0].index, this, 0);
        Refresh();
    }

    public void Refresh()
    {
        levelGo.Grey = Account.CurRoleLevel < levelId;
        foreach (var button in All)
            button.OnRefresh();
    }

    public void RefreshRedPoint()
    {
        foreach (var button in All)
            button.RedPointRefresh();
    }

    public void ShowTalentTips(int talentId, Element button, Action callback) =>
        m_TalentPanel.SetTalentTips(talentId, button, callback);
}
