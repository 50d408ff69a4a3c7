using Engine;
using static Tables.Enums;

namespace Game;

// Passed stages to fight again, each three times and harder each time.
public sealed class UIChallengePanel : Component
{
    const int LockedText = 9010039,
        NextAfter = 3;

    public UIChallengeItem itemGo;
    public Element groupTrans;
    public Label lockedText;

    [NonSerialized]
    readonly List<UIChallengeItem> itemList = [];

    static Tables.StageConfig Stages => Config._stageConfig;

    protected override void Enabled()
    {
        CreateStageItem();
        // The page below shows its own balance when it opens with this panel.
        After(0, () => EventManager.Instance.OnTopShowRefreshEvent.Raise(TopResourcesType.HighTalent));
    }

    // Rows stay; those of newly passed stages join them.
    public void CreateStageItem()
    {
        itemGo.Object.Hide();
        for (
            var chapter = itemList.Count > 0 ? itemList[^1].m_ChapterId + 1 : 1;
            chapter < Account.CurChapterId;
            chapter++
        )
        {
            if (Stages.GetInfo(chapter) is not { isHaveChallenge: true })
                continue;
            var row = itemGo.Object.Clone(groupTrans).Get<UIChallengeItem>()!;
            row.SetInfo(chapter, itemList.Count + 1);
            row.Object.Show();
            itemList.Add(row);
        }
        foreach (var item in itemList)
            item.InitData();
        var next = itemList.Count > 0 ? Stages.GetInfo(itemList[^1].m_ChapterId + NextAfter) : null;
        lockedText.Shown = next != null;
        lockedText.ShowText(LockedText, next?.chapterId);
        lockedText.SetLast();
    }

    public void Btn_OnCloseClick()
    {
        EventManager.Instance.OnTopShowRefreshEvent.Raise(TopResourcesType.Power);
        UIPage.Close(this);
    }
}
