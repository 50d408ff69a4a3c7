using Engine;
using Tables;

namespace Game;

public sealed class UISkillCollectNewItem : Component
{
    const int FirstAttribute = 100;

    public Element normaleLoad,
        attributeLoad,
        redLoad;
    public Picture iconImage;

    public void InitData(int id, int level)
    {
        var tables = Config;
        normaleLoad.Shown = id < FirstAttribute && level == 1;
        attributeLoad.Shown = id > FirstAttribute;
        redLoad.Shown = id < FirstAttribute && level == 6;
        iconImage.Sprite =
            (
                id < FirstAttribute
                    ? tables._weaponSkillConfig.GetInfo((Enums.WeaponType)id, level)?.spriteName
                    : tables._attributeSkillConfig.GetInfo((Enums.AttributeType)id, level)?.spriteName
            ) ?? "";
    }
}
