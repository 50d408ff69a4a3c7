using Engine;
using Tables;

namespace Game;

// The card of one piece: quality, name, value, level, and what each colour adds.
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

    [NonSerialized]
    protected int m_EquipmentIndex;

    protected static EquipmentConfig Config => ConfigAssetsMgr.Instance._equipmentConfig;

    protected void ShowPiece(EquipmentInfo row, int level)
    {
        m_EquipmentIndex = row.equipmentId;
        m_Item.InitData(row.equipmentId, level, false, false);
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
            ShowEntry(entryList[i], row, (Enums.EquipmentQuality)(i + 2));
    }

    // A colour that adds nothing has no line.
    static void ShowEntry(UIEntryItem cell, EquipmentInfo row, Enums.EquipmentQuality quality)
    {
        var (there, below) = (Entries(quality), Entries(quality - 1));
        cell.Object.Shown = there.Count > below.Count;
        if (cell.Object.Shown)
            cell.InitData(quality, row.quality, there[^1]);

        List<int> Entries(Enums.EquipmentQuality of) => Config.GetInfo(row.type, row.bodyIndex, of, 0)?.entryList ?? [];
    }
}

public static class EquipmentRows
{
    public static string LastEntry(this EquipmentInfo row) =>
        Texts.Lookup(Config._entryConfig.GetInfo(row.entryList[^1])?.desId ?? 0);

    // The frame of a thing's own dialog, and the rim of the title on it.
    public static void ShowQuality(this Element frame, int quality, Label title)
    {
        frame.Skin = Ui.Current.Skin($"frame quality{quality}");
        title.Style = title.Style with { Outline = Ui.Current.Palette.Ramp($"quality{quality}").Out };
    }
}
