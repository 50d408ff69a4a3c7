using Engine;
using Tables;

namespace Game;

/// <summary>The card of one piece: quality, name, value, level, and the bonus that each quality adds.</summary>
public abstract class EquipmentSheet : ScreenCycle
{
    public Element target;
    public UIEquipmentItem m_Item;
    public Element attackGo,
        hpGo;
    public Label nameText,
        qualityText,
        kindText,
        valueText,
        levelText,
        desText;
    public Bar levelBar;
    public List<UIEntryItem> entryList;

    /// <summary>The template of the piece that is shown.</summary>
    [NonSerialized]
    protected int m_EquipmentIndex;

    /// <summary>Fills the card with a template at a level.</summary>
    protected void ShowPiece(EquipmentInfo row, int level)
    {
        m_EquipmentIndex = row.equipmentId;
        m_Item.InitData(row.equipmentId, level, isShowLevel: false, isLikeBody: false);
        target.ShowQuality((int)row.quality, nameText);
        nameText.TextId = row.m_nameId;
        qualityText.Text = Bag.GetEquipmentTitleName((int)row.quality, row.qualityLevel);
        desText.TextId = row.m_desId;
        attackGo.Shown = row.IsAttack;
        hpGo.Shown = !row.IsAttack;
        kindText.TextId = row.IsAttack ? Words.Attack : Words.Hp;
        valueText.Text = $"+{Common.ConvertIntToString(row.Value(level))}";
        levelText.Text = $"Lv:{level}/{row.maxLevel}";
        levelBar.Fill = (float)level / row.maxLevel;
        for (var i = 0; i < entryList.Count; i++)
            ShowEntry(entryList[i], row, Enums.EquipmentQuality.Green + i);
    }

    // A quality that adds no bonus has no line.
    static void ShowEntry(UIEntryItem cell, EquipmentInfo row, Enums.EquipmentQuality quality)
    {
        var there = Entries(quality);
        var below = Entries(quality - 1);
        cell.Object.Shown = there.Count > below.Count;
        if (cell.Object.Shown)
            cell.InitData(quality, row.quality, there[^1]);

        List<int> Entries(Enums.EquipmentQuality of) =>
            Config._equipmentConfig.GetInfo(row.type, row.bodyIndex, of, 0)?.entryList ?? [];
    }
}
