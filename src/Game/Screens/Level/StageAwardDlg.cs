using Engine;
using static Tables.Enums;

namespace Game;

/// <summary>The rewards of all stages, one below the other. It opens where something waits.</summary>
public sealed class StageAwardDlg : ScreenCycle
{
    const float Pitch = 186,
        Above = 558;

    public UIStageRewardItem itemGo;
    public Element groupTrans;
    public ScrollView scroll;

    [NonSerialized]
    List<UIStageRewardItem>? itemList;

    protected override void Enabled()
    {
        if (itemList == null)
            CreateItem();
        else
            Refresh();
        // A box that was pressed on the chapter's card may be answered only now.
        Hear(Shop.OnRefreshRedPointAction, Refresh);
        scroll.Offset = new(0, Math.Max(UsefulRow() * Pitch - Above, 0));
    }

    void Refresh() => itemList!.ForEach(item => item.Refresh());

    void CreateItem()
    {
        itemList = CellList.Copies(itemGo, groupTrans, Config._stageRewardConfig.GetMaxNumber());
        for (var i = 0; i < itemList.Count; i++)
            itemList[i].InitData(i + 1, i == itemList.Count - 1);
    }

    // The first row that can be taken, else the last one that was.
    int UsefulRow()
    {
        var t = 1;
        for (var index = 1; index <= itemList!.Count; index++)
        {
            var state = Account.JudgeStageAwardStatue(index);
            if (state == PlayerDataMgr.BoxOutOfReach)
                break;
            t = index;
            if (state == PlayerDataMgr.BoxReady)
                break;
        }
        return t;
    }

    public override void Btn_OnCloseClick()
    {
        Object.Hide();
        // The button of the idle loot comes with its introduction, after the second stage.
        if (
            Guides.IsFullGuideStep(GuideStepEnum.OffLine_ButtonClick)
            && Guides.IsCheckGuidePassState(GuideStep.UnlockedOffLine)
        )
            Finger.Point(GuideStepEnum.OffLine_ButtonClick);
    }
}
