using Engine;
using Tables;

namespace Game;

/// <summary>The pets page: the fighting pet above, the bag of pets below.</summary>
public sealed class UIPetPackageNode : Component
{
    const int BestFirst = 1,
        LockedFirst = 2;

    public Element petNoneGo,
        levelUpBtnGo,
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
    List<int> petIdList = [];

    [NonSerialized]
    int curSortId = BestFirst;

    [NonSerialized]
    Routine counting;

    [field: NonSerialized]
    Claim claim => field ??= new(this);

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
        Hear(Pets.OnPetPieceRefreshAction, RefreshLevelUpHint);
        Hear(Pets.OnPetOperateAction, OnRefreshOperate);
        Hear(Pets.OnComposeSuccessAction, CreateItem);
        Hear(Pets.OnTreeChangeAction, RefreshRedPoint);
    }

    public void CreateItem()
    {
        Sort();
        var places = Settings.limitPackageCellNum;
        petItemList.Fill(
            itemGo,
            Enumerable.Range(1, places),
            (cell, place) =>
            {
                cell.CheckCell(place, place <= Pets.GetPetCellNum);
                cell.InitData(place <= Pets.GetPetCellNum ? petIdList.ElementAtOrDefault(place - 1) : 0);
            }
        );
        if (petItemList.Count > 0)
            petItemList[0].Object.Get<UIPetItemGuide>()!.InitData(Enums.GuideStepEnum.PetInfo_PetItemSelect);
        effect_up.Hide();
        effect_down.Hide();
        comopseRedPointGo.Shown = Pets.CheckEveryOneComposePet();
        RefreshInfo();
    }

    void Sort()
    {
        var pets = Pets.GetAllPet().Values;
        var sorted =
            curSortId == BestFirst
                ? pets.OrderByDescending(pet => pet.Row()?.qualityIndex).ThenByDescending(pet => pet.isLocked)
                : pets.OrderByDescending(pet => pet.isLocked).ThenByDescending(pet => pet.Row()?.quality);
        petIdList =
        [
            .. sorted.ThenByDescending(pet => pet.Row()?.formId).ThenByDescending(pet => pet.lv).Select(pet => pet.id),
        ];
    }

    public void RefreshInfo()
    {
        petNoneGo.Shown = Pets.GetCurFightPetId == 0;
        petHaveGo.Object.Shown = Pets.GetCurFightPetId != 0;
        levelUpBtnGo.Grey = petNoneGo.Shown;
        RefreshRedPoint();
        RefreshLevelUpHint();
        if (Pets.GetFightingPet() is not { } pet)
            return;
        petHaveGo.Show(pet);
        lockedGo_Open.Shown = !pet.isLocked;
        lockedGo_Close.Shown = pet.isLocked;

        ChangeFightIdEffect();
    }

    void RefreshRedPoint() => treeRedPointGo.Shown = Pets.TreeRedPoint();

    void RefreshLevelUpHint() =>
        levelUpHintGo.Shown =
            Pets.GetFightingPet() is { } pet
            && pet.lv < pet.Row()?.lvLimit
            && Pets.GetPetPieceNum >= PetRows.LevelCost(pet.lv + 1);

    void OnRefreshOperate(int onlyId)
    {
        if (onlyId == Pets.GetCurFightPetId)
            RefreshInfo();
    }

    void ChangeFightIdEffect()
    {
        var before = Pets.GetPetPowerPecord().before;
        var now = Pets.GetPetPowerPecord().now;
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
        curSortId = curSortId == BestFirst ? LockedFirst : BestFirst;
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

    public void Btn_OnTreeClick() =>
        claim.Send(_ =>
            Send.GetPetTreeExpData(
                this,
                reply =>
                {
                    Pets.LoadingTreeData(reply);
                    Screens.ShowDlg(UIDlgId.Tree);
                    if (Guides.CurGuideStep == Enums.GuideStepEnum.Tree_Button)
                        Finger.Point(Enums.GuideStepEnum.Tree_Water);
                }
            )
        );
}
