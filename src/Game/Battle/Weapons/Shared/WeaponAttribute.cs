using Tables;

namespace Game;

/// <summary>
/// Names the weapon that a launcher fires. The README lists what else a new weapon needs.
/// </summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class WeaponAttribute(Enums.WeaponType type) : Attribute
{
    /// <summary>The weapon that the marked launcher fires.</summary>
    public Enums.WeaponType Type => type;
}
