using Tables;

namespace Game;

/// <summary>The burning ground that a perk leaves behind the hero.</summary>
public sealed class FireTrail : BurningTrail
{
    [Amount(Perk.FireTrail)]
    const int DamagePercent = 80; // of the hero's attack

    [Amount(Perk.HotterFireTrail)]
    const int HotterFactor = 2;

    /// <summary>Whether the hero has the perk that lays the trail, and the one that makes it hotter.</summary>
    public bool isFireTrail,
        isDoubleFireHurt;
    public float trailKeepTime = 4,
        trailRadius = 3,
        ft_Interival = 0.5f;

    public FireTrail() => look = "footfire";

    public override void Clear()
    {
        isFireTrail = false;
        isDoubleFireHurt = false;
        base.Clear();
    }

    /// <summary>Lays fire where the hero walks and burns whoever stands in it. Call it in every frame.</summary>
    public void Burn()
    {
        if (isFireTrail)
            Lay(trailRadius, Hero.m_Struct.GetMoveSpeed(), trailKeepTime);
        Burn("FireTrail", "embers", ft_Interival, isDoubleFireHurt ? HotterFactor * DamagePercent : DamagePercent);
    }
}
