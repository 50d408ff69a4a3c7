using Engine;
using Tables;

namespace Game;

// One of the three help buttons; the layout says which help it is.
public sealed class InsidePropItem : Component
{
    public Enums.PropType type;
    public Picture iconImge;

    public Element btn_go => (Element)Object;

    public void ShowIcon() =>
        iconImge.Sprite = Config._itemConfig.IconOf(
            type switch
            {
                Enums.PropType.Bomb => 204,
                Enums.PropType.Gold => 207,
                Enums.PropType.Chicken => 212,
                Enums.PropType.Sprint => 213,
                Enums.PropType.IceBlock => 214,
                Enums.PropType.Flames => 215,
                Enums.PropType.Meteorite => 216,
                _ => 206,
            }
        );
}
