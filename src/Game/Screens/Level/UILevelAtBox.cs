using Engine;
using Tables;

namespace Game;

// Stages without stamina, fought for boxes that take their time to open.
public sealed class UILevelAtBox : Component
{
    const int WaitSeconds = 5,
        Slots = 8;

    public Label stageNameText,
        freeMopUpText;
    public UIBoxStageItem itemGo;
    public Element groupTrans;
    public UIChapterScroller _uiChapterScroll;
    public Element startBtnGo,
        redPointGo_BoxStageReward,
        redPointGo_Tree,
        hintGo,
        mopUpGo,
        leftBtnGo,
        rightBtnGo;
    public List<UITimeBoxItem> boxList;
    public Picture guaranteeImage;
    public Bar guaranteeFill;
    public Label guaranteeText;

    [NonSerialized]
    List<UIBoxStageItem>? boxItemList;

    [NonSerialized]
    int curSelectChapter = 1;

    [NonSerialized]
    bool isPointStart;

    public int GetCurSelectChapter => curSelectChapter;

    static StageConfig _boxStageConfig => Config._boxStageConfig;

    bool IsCleared => curSelectChapter < Boxes.GetCurStageId;

    // The last card stands for stages still to come.
    bool IsPlaceholder => curSelectChapter > _boxStageConfig.MaxChapterNum();

    protected override void Enabled()
    {
        Hear(Boxes.OnStarDataRefreshAction, RefreshBoxStarRedPoint);
        Hear(Boxes.OnTimeBoxRefreshAction, RefreshBox);
        Hear(Boxes.OnMopUpRefreshAction, RefreshMopInfo);
        Hear(_uiChapterScroll.OnPageChanged, OnChangeChapter);
        Hear(_uiChapterScroll.OnScrollValueChange, OnScrollerValueChange);
        CreateStageItem();
        isPointStart = false;
        Hear(MainWindow.RedPoints, RefreshTreeRedPoint);
        RefreshTreeRedPoint();
        RefreshBox();
        RefreshBoxStarRedPoint();
        // After a run the bar above begins anew.
        After(0, () => EventManager.Instance.OnTopShowRefreshEvent.Raise(Enums.TopResourcesType.PetPiece));
    }

    public void CreateStageItem()
    {
        if (boxItemList == null)
        {
            boxItemList = CellList.Copies(itemGo, groupTrans, _boxStageConfig.MaxChapterNum() + 1);
            for (var i = 0; i < boxItemList.Count; i++)
                boxItemList[i].InitData(i + 1);
        }
        else
            foreach (var item in boxItemList)
                item.Refresh();
        After(
            .01f,
            () =>
            {
                StageInfoShow(Math.Min(Boxes.GetCurStageId, _boxStageConfig.MaxStageNum()));
                _uiChapterScroll.PageTo(curSelectChapter - 1);
            }
        );
    }

    public void OnChangeChapter(int index) => StageInfoShow(index + 1);

    public void StageInfoShow(int chapterId)
    {
        curSelectChapter = chapterId;
        stageNameText.TextId = IsPlaceholder ? Words.ComingSoon : _boxStageConfig.GetInfoList(chapterId)![0].desId;
        startBtnGo.Shown = Boxes.GetCurStageId >= chapterId && !IsPlaceholder;
        leftBtnGo.Shown = chapterId > 1;
        rightBtnGo.Shown = !IsPlaceholder;
        RefreshMopInfo();
    }

    public void OnScrollerValueChange(float curValue, List<float> posList)
    {
        for (var i = 0; i < Math.Min(posList.Count, boxItemList?.Count ?? 0); i++)
            UIChapterScroller.Recede((Element)boxItemList![i].Object, (posList[i] - curValue) * posList.Count);
    }

    public void Btn_OnPageClick(int way) => _uiChapterScroll.GlideTo(curSelectChapter - 1 + way);

    public void RefreshBox()
    {
        TimeBoxes.ShowGuarantee(guaranteeImage, guaranteeFill, guaranteeText);
        for (var i = 0; i < boxList.Count; i++)
            boxList[i].InitData(i);
        hintGo.Shown = Boxes.HaveBoxNumber() >= Slots;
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

    // The server says which boxes the run can win; then it begins.
    public void BoxGameContinue()
    {
        if (isPointStart || _boxStageConfig.GetInfoList(curSelectChapter) is not [{ stageId: var stage }, ..])
            return;
        isPointStart = true;
        Screens.ShowTip(UITipId.Waiting, Params.Factory.Create(WaitSeconds));
        Send.StartBoxStageFight(
            this,
            reply =>
            {
                Run.InitData(stage, Enums.StageType.BoxStage);
                foreach (var box in reply["boxList"].Take(Slots - Boxes.HaveBoxNumber()))
                    Run.AddBoxList(box["id"].Int);
            },
            stage,
            _ =>
            {
                isPointStart = false;
                Screens.HideTip(UITipId.Waiting);
            }
        );
    }

    public void Btn_OnBoxStageAwardClick() => Screens.ShowDlg(UIDlgId.BoxStageAward);

    public void Btn_OnPetPrivilegeClick() => Screens.ShowDlg(UIDlgId.PetPrivilege);

    public void Btn_OnGoldEggClick() => Screens.ShowDlg(UIDlgId.GoldEgg);

    public void Btn_OnSeeTimeBoxDropProClick() =>
        Screens.ShowTip(
            UITipId.TimeBoxDropPro,
            Params.Factory.Create(Math.Min(curSelectChapter, _boxStageConfig.MaxStageNum()))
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
