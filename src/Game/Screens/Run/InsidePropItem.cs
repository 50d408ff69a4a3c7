using Engine;
using Tables;

namespace Game;

/// <summary>One of the three help buttons; the layout says which help it is.</summary>
public sealed class InsidePropItem : Component
{
    /// <summary>Which help this is.</summary>
    public Enums.PropType type;
    public Picture iconImge;

    /// <summary>The button itself.</summary>
    public Element btn_go => (Element)Object;

    /// <summary>Shows the picture of the help.</summary>
    public void ShowIcon() =>
        iconImge.Sprite = Config._itemConfig.IconOf(
            type switch
            {
                Enums.PropType.Bomb => Item.Bomb,
                Enums.PropType.Gold => Item.Coins,
                Enums.PropType.Chicken => Item.Meal,
                Enums.PropType.Sprint => Item.Sprint,
                Enums.PropType.IceBlock => Item.Frost,
                Enums.PropType.Flames => Item.FlameThrower,
                Enums.PropType.Meteorite => Item.FallingStar,
                _ => Item.Magnet,
            }
        );
}
