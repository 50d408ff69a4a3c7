namespace Tables;

/// <summary>
/// Marks a constant as an amount that the descriptions of these perks tell the player. PerkAmountTests fails when an
/// amount and a description differ, or when a description has a number that no constant stands for.
/// </summary>
[AttributeUsage(AttributeTargets.Field, AllowMultiple = true)]
public sealed class AmountAttribute(params object[] perks) : Attribute
{
    /// <summary>Members of <see cref="Perk"/>, <see cref="TalentPerk"/> or <see cref="PetPerk"/>.</summary>
    public IReadOnlyList<object> Perks => perks;
}
