using Engine;
using Tables;

namespace Game;

/// <summary>
/// The cell of a pet on every screen. Each list has its own way to fill it and its own handler for a press.
/// </summary>
public sealed class UIPetItem : MergeCell
{
    const string petIcon = "pets";

    public Picture loadImage,
        iconImgage;
    public Element lockedGo,
        fightGo,
        selectGo,
        badgeGo;

    /// <summary>The step within the quality, such as "+2", and the level. A screen may hide the level.</summary>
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

    /// <summary>Shows the pictures of a template and leaves level and marks as they were.</summary>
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

    /// <summary>
    /// Shows a template at a level. With <paramref name="isLikeBody"/> a paw stands for any pet of that quality.
    /// </summary>
    public void InitData(int petIndex, int level, bool isShowLevel, bool isLikeBody)
    {
        InitDataShow(petIndex);
        m_Level = level;
        if (isLikeBody)
            iconImgage.Sprite = petIcon;
        levelText.Text = $"Lv.{level}";
        levelText.Shown = isShowLevel;
        lockedGo.Hide();
        fightGo.Hide();
    }

    /// <summary>Shows an owned pet.</summary>
    public void InitData(int onlyId)
    {
        if (Pets.GetPetRecord(onlyId) is not { } pet)
            return;
        m_Id = onlyId;
        InitData(pet.petId, pet.lv, isShowLevel: true, isLikeBody: false);
        isLocked = pet.isLocked;
        lockedGo.Shown = isLocked;
        isFightUp = onlyId == Pets.GetCurFightPetId;
    }

    /// <summary>Shows an owned pet in the list of the merge page.</summary>
    public void InitData(int onlyId, MergePage dlg)
    {
        InitData(onlyId);
        InitMerge(dlg);
    }

    /// <summary>Shows an owned pet in the list for refining, marked if it is the present choice.</summary>
    public void InitData(int id, PetPackageTip tip, int curSelectId)
    {
        ppTip = tip;
        Refresh(id);
        selectGo.Shown = id == curSelectId;
    }

    /// <summary>Shows an owned pet in the list for dissolving, not picked.</summary>
    public void InitData(int id, PetDecomposeDlg dlg)
    {
        pdDlg = dlg;
        isSelect = false;
        Refresh(id);
        selectGo.Hide();
    }

    /// <summary>Shows an owned pet, marked when it is the one that fights.</summary>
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
        pdDlg!.SelectOperate();
    }

    /// <summary>Picks the pet for dissolving if it has that quality.</summary>
    public void OnSelectQuality(Enums.PetQuality qua) => MarkAll(qua, isOn: true);

    /// <summary>Drops the pick if the pet has that quality.</summary>
    public void OnDeletQuality(Enums.PetQuality qua) => MarkAll(qua, isOn: false);

    void MarkAll(Enums.PetQuality qua, bool isOn)
    {
        if (!isLocked && !isFightUp && isSelect != isOn && Row?.quality == qua)
            Mark(isOn);
    }

    void Mark(bool isOn)
    {
        isSelect = isOn;
        selectGo.Shown = isOn;
        if (isOn)
            pdDlg!.AddId(m_Id);
        else
            pdDlg!.SpendId(m_Id);
    }
}
