using Engine;
using Tables;

namespace Game;

/// <summary>The level page's mode for the box stages. They cost no stamina and win timed boxes.</summary>
public sealed class UILevelAtBox : CarouselPage<UIBoxStageItem>
{
    public Label stageNameText,
        freeMopUpText;
    public UIBoxStageItem itemGo;
    public Element redPointGo_BoxStageReward,
        redPointGo_Tree,
        hintGo,
        mopUpGo;
    public List<UITimeBoxItem> boxList;
    public Picture guaranteeImage;
    public Bar guaranteeFill;
    public Label guaranteeText;

    /// <summary>The selected box stage.</summary>
    public int GetCurSelectChapter => curSelectChapter;

    protected override StageConfig Stages => Config._boxStageConfig;

    bool IsCleared => curSelectChapter < Boxes.GetCurStageId;

    protected override void Enabled()
    {
        base.Enabled();
        Hear(Boxes.OnStarDataRefreshAction, RefreshBoxStarRedPoint);
        Hear(Boxes.OnTimeBoxRefreshAction, RefreshBox);
        Hear(Boxes.OnMopUpRefreshAction, RefreshMopInfo);
        Hear(MainWindow.RedPoints, RefreshTreeRedPoint);
        RefreshTreeRedPoint();
        RefreshBox();
        RefreshBoxStarRedPoint();
        // After a run the top bar comes up with the stamina, later in this frame.
        After(0, () => EventManager.Instance.OnTopShowRefreshEvent.Raise(Enums.TopResourcesType.PetPiece));
    }

    protected override UIBoxStageItem MakeCard(int chapter)
    {
        var card = CellList.Copies(itemGo, groupTrans, 1)[0];
        card.InitData(chapter);
        return card;
    }

    protected override void RestoreSelection()
    {
        StageInfoShow(Math.Min(Boxes.GetCurStageId, Stages.MaxStageNum()));
        _uiChapterScroll.PageTo(curSelectChapter - 1);
    }

    public override void OnChangeChapter(int index) => StageInfoShow(index + 1);

    /// <summary>Makes this box stage the one that Start begins.</summary>
    public void StageInfoShow(int chapterId)
    {
        curSelectChapter = chapterId;
        stageNameText.TextId = IsPlaceholder ? Words.ComingSoon : Stages.GetInfoList(chapterId)![0].desId;
        ShowSelection(Boxes.GetCurStageId >= chapterId);
        if (!IsPlaceholder && Boxes.GetCurStageId >= chapterId)
            Entrance.Expect(Stages.GetInfoList(chapterId)![0].stageId, Enums.StageType.BoxStage);
        RefreshMopInfo();
    }

    public void RefreshBox()
    {
        TimeBoxes.ShowGuarantee(guaranteeImage, guaranteeFill, guaranteeText);
        for (var i = 0; i < boxList.Count; i++)
            boxList[i].InitData(i);
        hintGo.Shown = Boxes.HaveBoxNumber() >= TimedBoxRules.Slots;
        RefreshMopInfo();
    }

    public void RefreshMopInfo()
    {
        freeMopUpText.ShowFreeSweeps();
        mopUpGo.Shown = IsCleared;
    }

    void RefreshTreeRedPoint() => redPointGo_Tree.Shown = Pets.TreeRedPoint();

    public void RefreshBoxStarRedPoint() => redPointGo_BoxStageReward.Shown = Boxes.CheckBoxStageStarReward();

    public void Btn_OnStartBoxStageClick()
    {
        if (isPointStart)
            return;
        if (IsCleared)
            Screens.ShowDlg(UIDlgId.BoxStageStart, Params.Factory.Create(this));
        else
            BoxStageContinueTip.Ask(BoxGameContinue);
    }

    /// <summary>Asks the server which boxes the run can win, and then begins it.</summary>
    public void BoxGameContinue()
    {
        if (isPointStart)
            return;
        isPointStart = true;
        var stage = Stages.GetInfoList(curSelectChapter)![0].stageId;
        Screens.ShowTip(UITipId.Waiting, Params.Factory.Create(Notices.WaitSeconds));
        Send.StartBoxStageFight(
            Host,
            reply => BeginRun(stage, Boxes.WinnableBoxes(reply)),
            stage,
            _ =>
            {
                isPointStart = false;
                Screens.HideTip(UITipId.Waiting);
            }
        );
    }

    static void BeginRun(int stage, List<int> boxIds)
    {
        // The reply was slower than the waiting tip, and the player has begun another run meanwhile.
        if (Halts.IsRunOn || Screens.IsShowByTip(UITipId.Mask))
            return;
        Entrance.Begin(stage, Enums.StageType.BoxStage, () => boxIds.ForEach(Run.AddBoxList));
    }

    public void Btn_OnBoxStageAwardClick() => Screens.ShowDlg(UIDlgId.BoxStageAward);

    public void Btn_OnPetPrivilegeClick() => Screens.ShowDlg(UIDlgId.PetPrivilege);

    public void Btn_OnGoldEggClick() => Screens.ShowDlg(UIDlgId.GoldEgg);

    public void Btn_OnSeeTimeBoxDropProClick() =>
        Screens.ShowTip(
            UITipId.TimeBoxDropPro,
            Params.Factory.Create(Math.Min(curSelectChapter, Stages.MaxStageNum()))
        );

    public void Btn_OnTreeClick() =>
        Send.GetPetTreeExpData(
            this,
            reply =>
            {
                Pets.LoadingTreeData(reply);
                Screens.ShowDlg(UIDlgId.Tree);
            }
        );
}
