using Engine;
using Tables;

namespace Game;

/// <summary>Which weapon did how much, in the order in which they first hit.</summary>
public sealed class DamageStatisticsTip : ScreenCycle
{
    public UIDamageItem itemGo;
    public Element groupTrans,
        emptyGo;

    readonly List<UIDamageItem> itemList = [];

    protected override void Enabled()
    {
        foreach (var row in itemList)
            row.Object.Destroy();
        itemList.Clear();
        emptyGo.Shown = Run.damageDic.Count == 0;
        foreach (var (weapon, damage) in Run.damageDic)
        {
            var row = itemGo.Object.Clone(groupTrans).Get<UIDamageItem>()!;
            row.Object.Show();
            row.InitData(
                weapon > 0 ? OptionPictures.Of((Enums.RougeOptionsType)weapon, 1) : row.iconImage.Sprite,
                damage
            );
            itemList.Add(row);
        }
    }
}
