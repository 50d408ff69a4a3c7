using Engine;
using static Tables.Enums;

namespace Game;

// The rewards of all stages, one below the other. It opens where something waits.
public sealed class StageAwardDlg : ScreenCycle
{
    const float Pitch = 186, Above = 558;

    public UIStageRewardItem itemGo = null!;
    public Element groupTrans = null!;
    public ScrollView scroll = null!;

    [NonSerialized] List<UIStageRewardItem>? itemList;

    protected override void Enabled()
    {
        if (itemList == null) CreateItem();
        else foreach (var item in itemList) item.Refresh();
        scroll.Offset = new(0, Math.Max(UsefulRow() * Pitch - Above, 0));
    }

    void CreateItem()
    {
        itemList = [];
        itemGo.Object.Hide();
        var count = ConfigAssetsMgr.Instance._stageRewardConfig.GetMaxNumber();
        for (var index = 1; index <= count; index++)
        {
            var row = itemGo.Object.Clone(groupTrans);
            row.Show();
            var item = row.Get<UIStageRewardItem>()!;
            item.InitData(index, index == count);
            itemList.Add(item);
        }
    }

    // The first that can be taken, else the last that was.
    int UsefulRow()
    {
        var t = 1;
        for (var index = 1; index <= itemList!.Count; index++)
        {
            var state = PlayerDataMgr.Instance.JudgeStageAwardStatue(index);
            if (state == StageBox.OutOfReach) break;
            t = index;
            if (state == StageBox.Ready) break;
        }
        return t;
    }

    public override void Btn_OnCloseClick()
    {
        Object.Hide();
        if (NoviceGuideDataMgr.Instance.IsFullGuideStep(GuideStepEnum.OffLine_ButtonClick) && PlayerDataMgr.Instance.curChapterId > 2 && UIMgr.Instance.Has(UITipId.ForceGuide))
            UIMgr.Instance.ShowTip(UITipId.ForceGuide, Params.Factory.Create((int)GuideStepEnum.OffLine_ButtonClick));
    }
}
