using Engine;
using Tables;

namespace Game;

/// <summary>The cell of a piece of equipment on every screen: an owned piece, or only its template.</summary>
public sealed class UIEquipmentItem : MergeCell
{
    public Picture loadImage,
        frameImage,
        iconImage,
        bodyImage;
    public Element bodyGo,
        badgeGo,
        upGo,
        wearHintGo,
        lockedGo;

    /// <summary>The step within the quality, such as "+2", and the level. A screen may hide the level.</summary>
    public Label qualityLevelText,
        levelText;

    [NonSerialized]
    public int m_OnlyId = 1,
        m_Level = 1,
        m_EquipmentIndex = ItemConfig.FirstPiece;

    public EquipmentInfo? Row => Config._equipmentConfig.GetInfo(m_EquipmentIndex);

    public override int OnlyId => m_OnlyId;
    protected override bool IsWorn => Bag.GetEquipmentData(m_OnlyId) is { isWear: true };
    protected override bool IsHighest => Row is { IsHighest: true };

    /// <summary>Shows an owned piece, with the marks for "can be raised" and "better than the worn one".</summary>
    public void InitData(int onlyId)
    {
        if (Bag.GetEquipmentData(onlyId) is not { } piece)
            return;
        m_OnlyId = onlyId;
        InitData(piece.equipmentIndex, piece.level, isShowLevel: true, isLikeBody: false);
        upGo.Shown = Bag.CanLevelUp(piece);
        RefreshWearIcon();
    }

    /// <summary>Shows an owned piece in the list of the merge page.</summary>
    public void InitData(int onlyId, MergePage dlg)
    {
        InitData(onlyId);
        InitMerge(dlg);
        lockedGo.Hide();
    }

    /// <summary>
    /// Shows a template at a level. With <paramref name="isLikeBody"/> the sign of its slot stands for any design.
    /// </summary>
    public void InitData(int equipmentIndex, int level, bool isShowLevel, bool isLikeBody)
    {
        InitDataShow(equipmentIndex);
        m_Level = level;
        levelText.Text = $"Lv.{level}";
        levelText.Shown = isShowLevel;
        frameImage.Shown = !isLikeBody;
        if (isLikeBody && Row is { } row)
            iconImage.Sprite = SpriteResoursControl.Instance.GetEquipmentBodySprite(row.type);
    }

    /// <summary>Shows the pictures of a template and leaves the level as it was.</summary>
    public void InitDataShow(int equipmentIndex)
    {
        m_EquipmentIndex = equipmentIndex;
        upGo.Hide();
        if (Row is not { } row)
            return;
        var looks = SpriteResoursControl.Instance;
        if (Config._itemConfig.GetInfo(equipmentIndex) is { } item)
        {
            loadImage.Sprite = item.loadSpName;
            frameImage.Sprite = item.frameName;
        }
        iconImage.Sprite = row.iconName;
        bodyImage.Sprite = looks.GetEquipmentBodySprite(row.type);
        bodyGo.Skin = looks.GetEquipmentBodySprite_Parent(row.quality);
        badgeGo.Skin = bodyGo.Skin;
        badgeGo.Shown = row.qualityLevel > 0;
        qualityLevelText.Text = $"+{row.qualityLevel}";
    }

    public void RefreshWearIcon() => wearHintGo.Shown = Bag.IsCheckEquipmentWearHigh(m_EquipmentIndex);

    public override void RefreshSelectInfo(List<int> selected)
    {
        base.RefreshSelectInfo(selected);
        lockedGo.Shown = maskGo.Shown && !selectedGo.Shown;
    }

    // Each layout binds the cell to one of these three.
    public void Btn_OnEquipmentClick() => Screens.ShowDlg(UIDlgId.Equipment, Params.Factory.Create(m_OnlyId));

    public void Btn_OnShowEquipment() =>
        Screens.ShowTip(UITipId.ShowEquipment, Params.Factory.Create(m_EquipmentIndex));

    public void Btn_OnSelectClick() => Select();
}
