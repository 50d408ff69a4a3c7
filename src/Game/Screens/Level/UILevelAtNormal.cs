using Engine;
using Tables;
using static Tables.Enums;

namespace Game;

// The chapters: swipe to one, choose a stage, start. When the main scene has just come up it also decides what comes first.
public sealed class UILevelAtNormal : Component
{
    const int NormalRun = 1,
        StageOfResume = 3;

    public Label chapterNumText,
        maxTimeText,
        normalPowText;
    public Element maxTimeGo;
    public UIChapterItem chapterItemGo;
    public Element groupTrans;
    public UIChapterScroller _uiChapterScroll;
    public Element startBtnGo,
        leftBtnGo,
        rightBtnGo;

    [NonSerialized]
    List<UIChapterItem>? chapterItemList;

    [NonSerialized]
    int curSelectChapter = 1,
        curStage = 1;

    [NonSerialized]
    bool isPointStart;

    static StageConfig _stageConfig => Config._stageConfig;
    static int Cost => Config.GetCommonParam().playGamePowPay;

    // The last card stands for chapters still to come.
    bool IsPlaceholder => curSelectChapter > _stageConfig.MaxChapterNum();

    protected override void Enabled()
    {
        Hear(_uiChapterScroll.OnPageChanged, OnChangeChapter);
        Hear(_uiChapterScroll.OnScrollValueChange, OnScrollerValueChange);
        Hear(Language.RefreshTextEvent, RefreshText);
        CreateStageItem();
        isPointStart = false;
    }

    public void CreateStageItem()
    {
        if (chapterItemList == null)
        {
            chapterItemList = CellList.Copies(chapterItemGo, groupTrans, _stageConfig.MaxChapterNum() + 1);
            for (var i = 0; i < chapterItemList.Count; i++)
                chapterItemList[i].InitData(i + 1, this);
        }
        else
            foreach (var item in chapterItemList)
                item.Refresh();
        After(
            0.01f,
            () =>
            {
                curStage = Account.SelectChapterId;
                curSelectChapter = _stageConfig.GetInfo(curStage)?.chapterId ?? 1;
                StageInfoShow(curStage);
                _uiChapterScroll.PageTo(curSelectChapter - 1);
            }
        );
    }

    // Selects the furthest open stage of the chapter.
    public void OnChangeChapter(int index)
    {
        curSelectChapter = index + 1;
        if (_stageConfig.GetInfoList(curSelectChapter) is not { Count: > 0 } stages)
            return;
        var stage = stages.FindLast(row => Account.IsLockedChapter(row.stageId)) ?? stages[0];
        chapterItemList![index].SelectStage(stage.stageId);
    }

    public void StageInfoShow(int stageId)
    {
        curStage = stageId;
        RefreshText();
        Account.SelectChapter(curStage);
        startBtnGo.Shown = Account.IsLockedChapter(curStage) && !IsPlaceholder;
        leftBtnGo.Shown = curSelectChapter > 1;
        rightBtnGo.Shown = !IsPlaceholder;
    }

    public void RefreshText()
    {
        maxTimeGo.Shown = !IsPlaceholder;
        if (IsPlaceholder)
        {
            chapterNumText.TextId = Words.ComingSoon;
            maxTimeText.Text = "";
            return;
        }
        chapterNumText.Text = $"{curSelectChapter}.{Texts.Lookup(_stageConfig.GetInfo(curStage)?.desId ?? 0)}";
        var seconds = Account.GetMaxChapterLifeTime(curStage);
        maxTimeText.Text = Account.IsLockedChapter(curStage)
            ? Texts.Format(Words.BestTime, seconds / 60, seconds % 60)
            : Texts.Lookup(Words.Locked);
    }

    public void OnScrollerValueChange(float curValue, List<float> posList)
    {
        for (var i = 0; i < Math.Min(posList.Count, chapterItemList?.Count ?? 0); i++)
            chapterItemList![i].OnValueChange((posList[i] - curValue) * posList.Count);
    }

    public void Btn_OnPageClick(int way) => _uiChapterScroll.GlideTo(curSelectChapter - 1 + way);

    public void Btn_OnStartGameClick()
    {
        if (isPointStart)
            return;
        isPointStart = true;
        // A swipe before the run begins changes nothing.
        var stage = curStage;
        Entrance.Pay(
            Cost,
            "PlayGame",
            () =>
            {
                // What still waits to open here must not open over the run.
                Host.autoQueue.Clear();
                Run.InitData(stage, StageType.Normal);
                Host.StartGame(NormalRun);
            },
            () => isPointStart = false
        );
        Finger.Away(GuideStepEnum.PlayGame_StartBtn);
    }

    public void Btn_OnChapterBoxClick() =>
        Send.RoleChapterData(
            this,
            reply =>
            {
                Account.LoadingChapterData(reply);
                Screens.ShowDlg(UIDlgId.StageAward);
                Analytics.DoStatistics_WindowOrButtonClick("ChapterBox");
            }
        );

    // Once, after the sign-in.
    protected override void FirstFrame()
    {
        normalPowText.Text = $"x{Cost}";
        if (!Save.isFirstPlayPPT)
            Screens.ShowTip(UITipId.FirstPlay);
        else
            After(0.05f, Begin, TimeKind.Real);
    }

    void Begin()
    {
        if (!Guides.IsCheckGuidePassState(GuideStep.FirstEnterGame))
        {
            Guides.GuideEnqueue(GuideStep.FirstEnterGame);
            Run.InitData(curStage, StageType.Normal);
            Screens.ShowTip(UITipId.NoviceGuide);
        }
        else if (Account.CurChapterId >= StageOfResume && GameInsideData.ReadSnapshot() is { isDie: false })
            Screens.ShowTip(UITipId.GameContiue);
        else
            Host.OnAddActionQueueClick(PropTriggerType.LogIn);
    }
}
