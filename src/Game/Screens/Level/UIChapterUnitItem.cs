using Engine;
using static Tables.Enums;

namespace Game;

// One stage of a chapter's card, and the box that waits there.
public sealed class UIChapterUnitItem : Component
{
    const int FirstBox = 2,
        PreviewTitle = 1022012;

    public Label unitText;
    public Element selectHandGo,
        boxGo_open,
        boxGo_close,
        boxGo_locked,
        boxEffect_finish;

    [NonSerialized]
    int m_StageId,
        getStatue;

    [NonSerialized]
    UIChapterItem m_ChapterItem;

    [NonSerialized]
    WebRequest request = WebRequest.None;

    public void InitData(int stageId, UIChapterItem chapterItem)
    {
        m_ChapterItem = chapterItem;
        if (
            Config._stageConfig is var config && stageId > config.MaxStageNum()
            || config.GetInfo(stageId) is not { } stage
        )
            return;
        m_StageId = stageId;
        unitText.Text = $"{stage.chapterId}-{stage.unitId}";
        Refresh();
        // The first box that a new player can open is shown to him.
        if (
            stageId == FirstBox
            && Get<UIGuideDriver>() == null
            && Guides.IsFullGuideStep(GuideStepEnum.ChapterBox_GetAward)
        )
            Add<UIGuideDriver>().AddGuideStep(GuideStepEnum.ChapterBox_GetAward, true);
    }

    public void Refresh()
    {
        getStatue = Account.JudgeStageAwardStatue(m_StageId);
        boxGo_open.Shown = getStatue == PlayerDataMgr.BoxTaken;
        boxGo_close.Shown = !boxGo_open.Shown && Account.IsLockedChapter(m_StageId);
        boxGo_locked.Shown = !boxGo_open.Shown && !boxGo_close.Shown;
        boxEffect_finish.Shown = getStatue == PlayerDataMgr.BoxReady;
    }

    public void Select(int stageId)
    {
        selectHandGo.Shown = stageId == m_StageId;
        Refresh();
    }

    public void Btn_OnSelectClick()
    {
        if (Account.IsLockedChapter(m_StageId))
            m_ChapterItem.SelectStage(m_StageId);
    }

    public void Btn_OnBoxClick()
    {
        if (getStatue == PlayerDataMgr.BoxReady)
        {
            if (request.IsRunning)
                return;
            request = StageBox.Take(this, m_StageId, Refresh);
            GoOnWithGuide();
        }
        else if (getStatue == PlayerDataMgr.BoxOutOfReach && Config._stageRewardConfig.GetInfo(m_StageId) is { } reward)
            Offers.Preview((Element)Object, reward.passAward, PreviewTitle);
    }

    // After the first box the finger shows the loot that gathers while the player is away.
    static void GoOnWithGuide()
    {
        var guides = Guides;
        guides.ChangeGuide(
            GuideStepEnum.ChapterBox_GetAward,
            _ =>
            {
                Screens.HideTip(UITipId.ForceGuide);
                guides.OnGuideWaitTempAction = () =>
                {
                    if (guides.IsFullGuideStep(GuideStepEnum.OffLine_ButtonClick))
                        Finger.Point(GuideStepEnum.OffLine_ButtonClick);
                };
            }
        );
    }
}

// How a box for lasting in a stage or passing it is taken.
static class StageBox
{
    // Booked in any case, shown while the player still looks at it.
    public static WebRequest Take(Component screen, int index, Action refresh) =>
        Send.GetChapterReward(
            Host,
            reply =>
            {
                var items = Items.Gain(reply["items"], "ChapterBoxAward");
                Account.GetStageReward(index);
                Shop.OnRefreshRedPointAction.Raise();
                if (screen.IsActive)
                {
                    Offers.ShowAward(items);
                    refresh();
                }
                Analytics.DoStatistics_ChapterAwardGet(index.ToString());
            },
            index
        );
}
