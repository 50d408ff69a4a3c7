using Engine;
using Tables;

namespace Game;

// A pet wherever one is shown in a list. What a press does depends on the list.
public sealed class UIPetItem : MergeCell
{
    public Picture loadImage,
        iconImgage;
    public Element lockedGo,
        fightGo,
        selectGo,
        badgeGo;
    public Label qualityLevelText,
        levelText;

    [NonSerialized]
    public int m_Id,
        m_PetId,
        m_Level;

    [NonSerialized]
    bool isLocked,
        isFightUp,
        isSelect;

    [NonSerialized]
    PetPackageTip? ppTip;

    [NonSerialized]
    PetDecomposeDlg? pdDlg;

    PetInfo? Row => Config._petConfig.GetInfo(m_PetId);

    public override int OnlyId => m_Id;
    protected override bool IsWorn => m_Id == Pets.GetCurFightPetId;
    protected override bool IsHighest => Row is { } row && row.IsHighest();

    public void InitDataShow(int petIndex)
    {
        m_PetId = petIndex;
        if (Row is not { } row || Config._itemConfig.GetInfo(petIndex) is not { } item)
            return;
        loadImage.Sprite = item.loadSpName;
        iconImgage.Sprite = item.iconName;
        badgeGo.Shown = row.childQua > 0;
        badgeGo.Skin = SpriteResoursControl.Instance.GetEquipmentBodySprite_Parent((Enums.EquipmentQuality)row.quality);
        qualityLevelText.Text = $"+{row.childQua}";
    }

    // Any pet of its colour will do: then it has no face.
    public void InitData(int petIndex, int level, bool isShowLevel, bool isLikeBody)
    {
        InitDataShow(petIndex);
        m_Level = level;
        if (isLikeBody)
            iconImgage.Sprite = "pets";
        levelText.Text = $"Lv.{level}";
        levelText.Shown = isShowLevel;
        lockedGo.Hide();
        fightGo.Hide();
    }

    public void InitData(int onlyId)
    {
        if (Pets.GetPetRecord(onlyId) is not { } pet)
            return;
        m_Id = onlyId;
        InitData(pet.petId, pet.lv, true, false);
        lockedGo.Shown = isLocked = pet.isLocked;
        isFightUp = onlyId == Pets.GetCurFightPetId;
    }

    public void InitData(int onlyId, MergePage dlg)
    {
        InitData(onlyId);
        InitMerge(dlg);
    }

    public void InitData(int id, PetPackageTip tip, int curSelectId)
    {
        ppTip = tip;
        Refresh(id);
        selectGo.Shown = id == curSelectId;
    }

    public void InitData(int id, PetDecomposeDlg dlg)
    {
        pdDlg = dlg;
        isSelect = false;
        Refresh(id);
        selectGo.Hide();
    }

    // With the mark of the one that fights.
    public void Refresh(int id)
    {
        InitData(id);
        fightGo.Shown = isFightUp;
    }

    public void Btn_OnComposeSelectClick() => Select();

    public void Btn_OnSelectComposeClick() => ppTip!.SelectPett(m_Id);

    public void Btn_OnSelectClick()
    {
        if (isLocked || isFightUp)
            return;
        Mark(!isSelect);
        if (!isSelect && Row is { } row)
            pdDlg!.HideQualitySelect(row.quality);
    }

    public void OnSelectQuality(Enums.PetQuality qua) => MarkAll(qua, true);

    public void OnDeletQuality(Enums.PetQuality qua) => MarkAll(qua, false);

    void MarkAll(Enums.PetQuality qua, bool isOn)
    {
        if (!isLocked && !isFightUp && isSelect != isOn && Row?.quality == qua)
            Mark(isOn);
    }

    void Mark(bool isOn)
    {
        selectGo.Shown = isSelect = isOn;
        if (isOn)
            pdDlg!.AddId(m_Id);
        else
            pdDlg!.SpendId(m_Id);
    }
}

public static class PetRows
{
    // Nothing can be made of it any more.
    public static bool IsHighest(this PetInfo row) => row is { quality: Enums.PetQuality.Red, childQua: 4 };

    public static PetInfo? Row(this PetDataMgr.PetRecord pet) => Config._petConfig.GetInfo(pet.petId);

    // Essence to come to a level; none beyond the last.
    public static int LevelCost(int level) => Config._petLevelConfig.GetInfo(level)?.pieceValue ?? 0;

    // All essence that a pet of this level has in it.
    public static int LevelValue(int level) => Enumerable.Range(1, Math.Max(level, 0)).Sum(LevelCost);

    // The order of the lists in which pets are chosen.
    public static IEnumerable<int> BestFirst(this IEnumerable<PetDataMgr.PetRecord> pets) =>
        pets.OrderByDescending(pet => pet.Row()?.quality)
            .ThenByDescending(pet => pet.isLocked)
            .ThenByDescending(pet => pet.Row()?.formId)
            .ThenByDescending(pet => pet.lv)
            .Select(pet => pet.id);
}
