using Engine;
using Protocol;
using Tables;

namespace Game;

/// <summary>
/// The growth fund: a ladder of role levels with a free, a silver and a gold reward on each rung, in four pages.
/// </summary>
public sealed class UIFoundationPanel : Component
{
    public List<UIFoundationRoundItem> roundItemList;
    public List<Element> foundShowList;
    public List<UIFoundationBuyItem> buyItemList;
    public UIFoundationItem itemGo;

    [NonSerialized]
    int curRoundId = 1;

    [NonSerialized]
    readonly List<UIFoundationItem> itemList = [];

    protected override void Created()
    {
        for (var i = 0; i < roundItemList.Count; i++)
            roundItemList[i].InitData(this, i + 1);
    }

    protected override void Enabled()
    {
        Hear(Shop.OnFoundationRefreshAction, FoundationStatue);
        SelectRoundId(1);
    }

    /// <summary>Shows a round of the fund, from 1.</summary>
    public void SelectRoundId(int roundId)
    {
        curRoundId = roundId;
        for (var i = 0; i < foundShowList.Count; i++)
            foundShowList[i].Shown = i + 1 == roundId;
        CreateItem();
        RefreshTabs();
    }

    /// <summary>Fills the ladder and the three tracks of the chosen page.</summary>
    public void CreateItem()
    {
        var ids = Config._foundationConfig.GetIdList(curRoundId);
        itemList.Fill(itemGo, ids, (rung, id) => rung.InitData(id, isLast: id == ids[^1]));
        for (var i = 0; i < buyItemList.Count; i++)
            buyItemList[i].InitData(curRoundId, FoundationTrackType.Free + i);
    }

    /// <summary>Redraws what is bought and claimed on the chosen page.</summary>
    public void BuyRefresh()
    {
        foreach (var rung in itemList)
            if (rung.Object.Shown)
                rung.RefreshState();
        foreach (var track in buyItemList)
            track.RefreshData();
    }

    void FoundationStatue()
    {
        BuyRefresh();
        RefreshTabs();
    }

    void RefreshTabs()
    {
        foreach (var round in roundItemList)
            round.RefreshShow(curRoundId);

        // The second tab appears when its page opens; the later ones wait behind a padlock.
        roundItemList[1].Object.Shown = Shop.CheckFoundationRoundActive(2);
    }

    public void Btn_OnCloseClick()
    {
        Host.RefreshState(RedPointGroup.Fund);
        UIPage.Close(this);
        Host.OnDequeueActionInvoke();
    }
}
