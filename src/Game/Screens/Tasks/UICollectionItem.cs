using Engine;
using static Tables.Enums;

namespace Game;

public sealed class UICollectionItem : Component
{
    const int Items = 1;

    public Label numText;
    public Element purchasedGo,
        notReachedGo,
        selectGo,
        groupTrans;
    public UISpriteShowItem targetGo;

    [NonSerialized]
    int m_Index;

    public void InitData(int index)
    {
        m_Index = index;
        var info = Config._collectionConfig.GetInfo(index)!;
        Refresh();
        numText.Text = $"x{Common.ConvertIntToString(info.rewardNum)}";
        var targets = CellList.Copies(targetGo, groupTrans, info.targetList.Count);
        for (var i = 0; i < targets.Count; i++)
        {
            var target = info.targetList[i];
            var pictures = SpriteResoursControl.Instance;
            if (info.type != Items)
                targets[i]
                    .InitData(
                        pictures.GetEquipmentBodySprite((EquipmentType)target),
                        pictures.GetEquipmentBodySprite_Load((EquipmentQuality)info.quality),
                        ""
                    );
            else if (Config._itemConfig.GetInfo(target) is { } item)
                targets[i].InitData(item.iconName, item.loadSpName, item.frameName);
        }
    }

    public void Refresh()
    {
        var state = Account.GetCollectionRecord(m_Index).statue;
        purchasedGo.Shown = state == PlayerDataMgr.BoxTaken;
        selectGo.Shown = state == PlayerDataMgr.BoxReady;
        notReachedGo.Shown = state == PlayerDataMgr.BoxOutOfReach;
    }
}
