using Tables;

namespace Game;

// The picture of an upgrade, as every screen of a run shows it.
public static class OptionPictures
{
    public static string Of(Enums.RougeOptionsType type, int level) =>
        (int)type switch
        {
            < 100 => Config._weaponSkillConfig.GetInfo((Enums.WeaponType)type, level)?.spriteName,
            < 1000 => Config._attributeSkillConfig.GetInfo((Enums.AttributeType)type, level)?.spriteName,
            _ => Config._itemConfig.GetInfo(Item.Meal)?.iconName,
        } ?? "";

    // As it is held: the wizard's red weapon shows the spell that it has become.
    public static string OfHeld(Enums.RougeOptionsType type, int level) =>
        Of(type, type == Enums.RougeOptionsType.MagicalSpell && level > 5 ? Options.GetCurTobbleSkillLevel(1) : level);
}
