using Engine;
using static Tables.Enums;

namespace Game;

/// <summary>Lists the passed stages that can be challenged. Each has three difficulties.</summary>
public sealed class UIChallengePanel : Component
{
    const int LockedText = 9010039;

    public UIChallengeItem itemGo;
    public Element groupTrans;
    public Label lockedText;

    [NonSerialized]
    readonly List<UIChallengeItem> itemList = [];

    static Tables.StageConfig Stages => Config._stageConfig;

    protected override void Enabled()
    {
        CreateStageItem();
        // After a run the top bar comes up with the stamina, later in this frame.
        After(0, () => EventManager.Instance.OnTopShowRefreshEvent.Raise(TopResourcesType.HighTalent));
    }

    /// <summary>Adds the rows of stages passed since the last showing, and fills all rows.</summary>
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
        var next = Stages.Rows.Find(stage => stage.isHaveChallenge && stage.stageId >= Account.CurChapterId);
        lockedText.Shown = next != null && itemList.Count > 0;
        if (next != null)
            lockedText.ShowText(LockedText, next.chapterId);
        lockedText.SetLast();
    }

    public void Btn_OnCloseClick()
    {
        EventManager.Instance.OnTopShowRefreshEvent.Raise(TopResourcesType.Power);
        UIPage.Close(this);
    }
}
