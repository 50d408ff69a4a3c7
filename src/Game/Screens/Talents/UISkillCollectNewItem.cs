using Engine;
using Tables;

namespace Game;

/// <summary>A weapon, red form or boost that is new in the album, with its name.</summary>
public sealed class UISkillCollectNewItem : Component
{
    const int FirstAttribute = 100;

    public Element normaleLoad,
        attributeLoad,
        redLoad;
    public Picture iconImage;
    public Label nameText;

    /// <summary>Shows a weapon or boost at that level.</summary>
    public void InitData(int id, int level)
    {
        var isWeapon = id < FirstAttribute;
        normaleLoad.Shown = isWeapon && level == 1;
        attributeLoad.Shown = id > FirstAttribute;
        redLoad.Shown = isWeapon && level == WeaponLevel.Red;
        if (isWeapon && Config._weaponSkillConfig.GetInfo((Enums.WeaponType)id, level) is { } weapon)
            Show(weapon.spriteName, weapon.nameId);
        else if (Config._attributeSkillConfig.GetInfo((Enums.AttributeType)id, level) is { } boost)
            Show(boost.spriteName, boost.nameId);
    }

    void Show(string sprite, int nameId)
    {
        iconImage.Sprite = sprite;
        nameText.TextId = nameId;
    }
}
