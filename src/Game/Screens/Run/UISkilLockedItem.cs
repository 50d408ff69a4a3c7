using Engine;
using Tables;

namespace Game;

/// <summary>A weapon's recipe with pictures and names: the weapon, the boost that it needs, and its red form.</summary>
public sealed class UISkilLockedItem : Component
{
    public Picture iconImage_1,
        iconImage_2,
        iconImage_3;
    public Label nameText_1,
        nameText_2,
        nameText_3;

    public void InitData(Enums.WeaponType type)
    {
        var weapon = Config._weaponSkillConfig.GetInfo(type, 1)!;
        var boost = Config._attributeSkillConfig.GetInfo((Enums.AttributeType)weapon.redMust, 1)!;
        var red = Config._weaponSkillConfig.GetInfo(type, WeaponLevel.Red)!;
        iconImage_1.Sprite = weapon.spriteName;
        nameText_1.TextId = weapon.nameId;
        iconImage_2.Sprite = boost.spriteName;
        nameText_2.TextId = boost.nameId;
        iconImage_3.Sprite = red.spriteName;
        nameText_3.TextId = red.nameId;
    }
}
