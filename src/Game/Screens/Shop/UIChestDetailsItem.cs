using Engine;
using static Tables.Enums;

namespace Game;

/// <summary>One row of a chest's details: a quality, its chance, and every piece or pet of it.</summary>
public sealed class UIChestDetailsItem : Component
{
    const int StarText = 3010038;

    public Label desText,
        probabilityText;
    public Element s_titleGo;
    public UIEquipmentItem itemGo;
    public UIAwardItem awardItemGo;

    [NonSerialized]
    readonly List<UIEquipmentItem> pieces = [];

    [NonSerialized]
    readonly List<UIAwardItem> pets = [];

    /// <summary>Shows the equipment of a quality. The chance is in percent.</summary>
    public void InitData(int qualityIndex, string chance, bool isSuper)
    {
        Show(qualityIndex, chance, isSuper);
        pets.Fill(awardItemGo, Array.Empty<int>(), (_, _) => { });
        pieces.Fill(
            itemGo,
            Config._equipmentConfig.GetInfoList(qualityIndex, isSuper),
            (cell, id) => cell.InitDataShow(id)
        );
    }

    /// <summary>Shows the pets of a quality. The chance is in percent.</summary>
    public void InitData(int qualityIndex, string chance)
    {
        Show(qualityIndex, chance, isSuper: false);
        pieces.Fill(itemGo, Array.Empty<int>(), (_, _) => { });
        pets.Fill(
            awardItemGo,
            Config._petConfig.GetInfoListByQualityIndex(qualityIndex),
            (cell, id) => cell.InitDataShow(id)
        );
    }

    void Show(int quality, string chance, bool isSuper)
    {
        s_titleGo.Shown = isSuper;
        desText.Text = isSuper ? Texts.Lookup(StarText) : Bag.GetEquipmentTitleName(quality, 0);
        desText.Tint = SpriteResoursControl.Instance.GetEquipmentColor((EquipmentQuality)quality);
        probabilityText.Text = chance + "%";
    }
}
