using Engine;
using Tables;

namespace Game;

/// <summary>How the screens of a run picture an upgrade.</summary>
public static class OptionPictures
{
    /// <summary>The picture of an upgrade at a level.</summary>
    public static string Of(Enums.RougeOptionsType type, int level)
    {
        if (RougeOptionsMgr.IsWeapon(type))
            return Config._weaponSkillConfig.GetInfo((Enums.WeaponType)type, level)?.spriteName ?? "";
        if (RougeOptionsMgr.IsAttribute(type))
            return Config._attributeSkillConfig.GetInfo((Enums.AttributeType)type, level)?.spriteName ?? "";
        return Config._itemConfig.IconOf(Item.Meal);
    }

    /// <summary>The picture of a held upgrade: the wizard's red weapon shows the spell that it has become.</summary>
    public static string OfHeld(Enums.RougeOptionsType type, int level)
    {
        var isSpell = type == Enums.RougeOptionsType.MagicalSpell && level >= WeaponLevel.Red;
        return Of(type, isSpell ? Options.GetCurTobbleSkillLevel(1) : level);
    }

    /// <summary>Shows as many stars as the level; the red form has its own mark in their place.</summary>
    public static void ShowStars(int level, List<Picture> stars, Element row, Element redMark)
    {
        row.Shown = level < WeaponLevel.Red;
        redMark.Shown = level >= WeaponLevel.Red;
        for (var i = 0; i < stars.Count; i++)
            stars[i].Shown = i < level;
    }
}
