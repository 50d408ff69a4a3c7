using Engine;
using Tables;

namespace Game;

/// <summary>The album: every weapon with its boost and its red form, and the rewards for having held them.</summary>
public sealed class UISkillCollectPage : Component
{
    public ScrollView scroll;
    public UISkillCollectItem itemGo;
    public UISkillDesHint desHintGo;

    [NonSerialized]
    List<UISkillCollectItem> itemList = [];

    protected override void Enabled()
    {
        Hear(Guides.OnGruideStepEnterAction, SetGroupPos);
        Hear(Account.OnRefreshSkillColletDataAction, Create);
        desHintGo.Object.Hide();
        Create();
        if (Account.GetAllNewSkillList().Count > 0)
            Screens.ShowTip(UITipId.NewSkillCollect);
    }

    /// <summary>Lists the rows. Those with a weapon to claim come first, then those with a bonus.</summary>
    public void Create()
    {
        var count = Config._skillCollectConfig.GetMaxNum();
        itemList.Fill(itemGo, Enumerable.Range(1, count), (item, index) => item.InitData(index, this));
        for (var i = 0; i < itemList.Count; i++)
            itemList[i].Object.SiblingIndex = i;
        MoveUp(item => item.IsBonusReady);
        MoveUp(item => item.IsRewardReady);
        scroll.Vertical = true;
        if (Guides.IsFullGuideStep(Enums.GuideStepEnum.Other_SkillRewardGet))
            itemList.MinBy(item => item.Object.SiblingIndex)?.AddGuideDriver();
    }

    void MoveUp(Func<UISkillCollectItem, bool> isReady)
    {
        foreach (var item in itemList.Where(isReady))
            item.Object.SetFirst();
    }

    /// <summary>Shows the bubble that describes a touched picture.</summary>
    public void ShowDesHint(UIMgr.DescribeClassHigh hint) => desHintGo.SetHint(hint);

    // The list stands still while the finger points into it.
    void SetGroupPos(Enums.GuideStepEnum step)
    {
        scroll.Vertical = step != Enums.GuideStepEnum.Other_SkillRewardGet;
        if (!scroll.Vertical)
            scroll.Offset = default;
    }
}
