using Tables;

namespace Game;

/// <summary>
/// Names the weapon that a launcher fires. That is all it takes to bring a new one into the game, besides its rows.
/// </summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class WeaponAttribute(Enums.WeaponType type) : Attribute
{
    public Enums.WeaponType Type => type;
}
