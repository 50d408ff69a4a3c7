using Engine;
using Tables;

namespace Game;

/// <summary>Presents one item that was just won, with its cell and name. Takes its <see cref="PropItem"/>.</summary>
public sealed class GoldEquipmentShowTip : ScreenCycle
{
    public Picture loadImage,
        iconImage;
    public Label nameText;

    protected override void OnSetParams(Params param)
    {
        StopRoutines();
        StayOpen(.3f);
        if (param.Getobject() is not PropItem won || Config._itemConfig.GetInfo(won.itemId) is not { } item)
            return;
        loadImage.Sprite = item.loadSpName;
        iconImage.Sprite = item.iconName;
        nameText.TextId = item.nameId;
    }
}
