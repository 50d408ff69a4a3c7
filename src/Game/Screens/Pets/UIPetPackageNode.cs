using Engine;
using Tables;

namespace Game;

// The fighting pet above, the bag of pets below.
public sealed class UIPetPackageNode : Component
{
    public Element petNoneGo,
        comopseRedPointGo,
        levelUpHintGo,
        treeRedPointGo,
        effect_up,
        effect_down,
        lockedGo_Open,
        lockedGo_Close;
    public UIPetCard petHaveGo;
    public UIPetPackageItem itemGo;

    [NonSerialized]
    List<UIPetPackageItem> petItemList = [];

    [NonSerialized]
    int curSortId = 1;

    [NonSerialized]
    Routine counting;

    [NonSerialized]
    WebRequest request = WebRequest.None;

    protected override void Enabled()
    {
        CreateItem();
        Send.GetPetData(
            this,
            reply =>
            {
                Pets.LoadingPetData(reply);
                CreateItem();
            }
        );
        Hear(Pets.OnPetInfoRefreshAction, RefreshInfo);
        Hear(Pets.OnPetOperateAction, OnRefreshOperate);
        Hear(Pets.OnComposeSuccessAction, CreateItem);
        Hear(Pets.OnTreeChangeAction, RefreshRedPoint);
    }

    public void CreateItem()
    {
        var ids = Sorted().ToList();
        var places = Config.GetCommonParam().limitPackageCellNum;
        petItemList.Fill(
            itemGo,
            Enumerable.Range(1, places),
            (cell, place) =>
            {
                cell.CheckCell(place, place <= Pets.GetPetCellNum);
                cell.InitData(place <= Pets.GetPetCellNum ? ids.ElementAtOrDefault(place - 1) : 0);
            }
        );
        if (petItemList.Count > 0)
            Finger.Find(petItemList[0].Object, Enums.GuideStepEnum.PetInfo_PetItemSelect);
        effect_up.Hide();
        effect_down.Hide();
        comopseRedPointGo.Shown = Pets.CheckEveryOneComposePet();
        RefreshInfo();
    }

    // 1 the best first, 2 the locked ones first.
    IEnumerable<int> Sorted()
    {
        var pets = Pets.GetAllPet().Values;
        var sorted =
            curSortId == 1
                ? pets.OrderByDescending(pet => pet.Row()?.qualityIndex).ThenByDescending(pet => pet.isLocked)
                : pets.OrderByDescending(pet => pet.isLocked).ThenByDescending(pet => pet.Row()?.quality);
        return sorted.ThenByDescending(pet => pet.Row()?.formId).ThenByDescending(pet => pet.lv).Select(pet => pet.id);
    }

    public void RefreshInfo()
    {
        petNoneGo.Shown = Pets.GetCurFightPetId == 0;
        petHaveGo.Object.Shown = Pets.GetCurFightPetId != 0;
        RefreshRedPoint();
        if (Pets.GetFightingPet() is not { } pet || pet.Row() is not { } row)
            return;
        petHaveGo.Show(pet);
        lockedGo_Open.Shown = !pet.isLocked;
        lockedGo_Close.Shown = pet.isLocked;
        levelUpHintGo.Shown = pet.lv < row.lvLimit && Pets.GetPetPieceNum >= PetRows.LevelCost(pet.lv + 1);
        ChangeFightIdEffect();
    }

    void RefreshRedPoint() => treeRedPointGo.Shown = Pets.TreeRedPoint();

    void OnRefreshOperate(int onlyId)
    {
        foreach (var cell in petItemList)
            cell.Refresh();
        if (onlyId == Pets.GetCurFightPetId)
            RefreshInfo();
    }

    void ChangeFightIdEffect()
    {
        var (before, now) = (Pets.GetPetPowerPecord().before, Pets.GetPetPowerPecord().now);
        if (before == now)
            return;
        counting.Stop();
        effect_up.Hide();
        effect_down.Hide();
        counting = Start(CountPower(before, now));
        Pets.ResetPetPower();
    }

    IEnumerator<Wait> CountPower(int before, int now)
    {
        effect_up.Shown = now > before;
        effect_down.Shown = now < before;
        for (var t = 1f; t > 0; t -= Clock.RealDelta)
        {
            petHaveGo.powerText.Text = ((int)MathF.Round(before + (1 - t) * (now - before))).ToString();
            yield return Wait.NextFrame;
        }
        petHaveGo.powerText.Text = Common.ConvertIntToString(now);
        effect_up.Hide();
        effect_down.Hide();
    }

    public void Btn_OnSortClick()
    {
        curSortId = 3 - curSortId;
        CreateItem();
    }

    public void Btn_OnLevelUpClick()
    {
        if (Pets.GetCurFightPetId != 0)
            Screens.ShowDlg(UIDlgId.PetLevelUp, Params.Factory.Create(Pets.GetCurFightPetId));
    }

    public void Btn_OnComposeClick() => Screens.ShowDlg(UIDlgId.PetCompose);

    public void Btn_OnRafilingClick() => Screens.ShowDlg(UIDlgId.Refining);

    public void Btn_OnFastDecomposeClick() => Screens.ShowDlg(UIDlgId.PetDecompose, Params.Factory.Create(CreateItem));

    public void Btn_OnTreeClick()
    {
        if (!request.IsRunning)
            request = Send.GetPetTreeExpData(
                this,
                reply =>
                {
                    Pets.LoadingTreeData(reply);
                    Screens.ShowDlg(UIDlgId.Tree);
                    if (Guides.CurGuideStep == Enums.GuideStepEnum.Tree_Button)
                        Finger.Point(Enums.GuideStepEnum.Tree_Water);
                }
            );
    }
}
