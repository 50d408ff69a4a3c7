using Engine;
using static Tables.Enums;

namespace Game;

// All that a chest can hold, the rarest first, with its chances.
public sealed class ChestDetailsTip : ScreenCycle
{
    const int PetChest = 40401, StarGrade = 5;

    public UIChestDetailsItem itemGo;
    public ScrollView scroll;

    [NonSerialized] readonly List<UIChestDetailsItem> itemList = [];

    protected override void SetParams(Params param)
    {
        var (boxId, grades) = (param.GetInt(), new List<(int Grade, string Chance)>());
        var chances = ConfigAssetsMgr.Instance._boxConfig.GetInfo(boxId)?.showProbabilyList ?? [];
        for (var grade = chances.Count; grade > 0; grade--)
            if (chances[grade - 1] != "0") grades.Add((grade, chances[grade - 1]));
        itemList.Fill(itemGo, grades, (row, one) =>
        {
            if (boxId == PetChest) row.InitData(one.Grade, one.Chance);
            else row.InitData(Math.Min(one.Grade, (int)EquipmentQuality.Purple), one.Chance, one.Grade == StarGrade);
        });
        scroll.Offset = default;
    }
}

// One quality with every piece or pet of it.
public sealed class UIChestDetailsItem : Component
{
    const int StarText = 3010038;

    public Label desText, probabilityText;
    public Element s_titleGo;
    public UIEquipmentItem itemGo;
    public UIAwardItem awardItemGo;

    [NonSerialized] readonly List<UIEquipmentItem> pieces = [];
    [NonSerialized] readonly List<UIAwardItem> pets = [];

    static ConfigAssetsMgr Tables => ConfigAssetsMgr.Instance;

    public void InitData(int qualityIndex, string chance, bool isSuper)
    {
        Show(qualityIndex, chance, isSuper);
        pets.Fill(awardItemGo, Array.Empty<int>(), (_, _) => { });
        pieces.Fill(itemGo, Tables._equipmentConfig.GetInfoList(qualityIndex, isSuper), (cell, id) => cell.InitDataShow(id));
    }

    // Pets.
    public void InitData(int qualityIndex, string chance)
    {
        Show(qualityIndex, chance, false);
        pieces.Fill(itemGo, Array.Empty<int>(), (_, _) => { });
        pets.Fill(awardItemGo, Tables._petConfig.GetInfoListByQualityIndex(qualityIndex), (cell, id) => cell.InitDataShow(id));
    }

    void Show(int quality, string chance, bool isSuper)
    {
        s_titleGo.Shown = isSuper;
        desText.Text = isSuper ? Texts.Lookup(StarText) : EquipmentDataMgr.Instance.GetEquipmentTitleName(quality, 0);
        desText.Tint = SpriteResoursControl.Instance.GetEquipmentColor((EquipmentQuality)quality);
        probabilityText.Text = chance + "%";
    }
}
