namespace Game;

/// <summary>The burning ground that a perk leaves behind the hero.</summary>
public sealed class FireTrail : BurningTrail
{
    const int DamagePercent = 80;

    public bool isFireTrail,
        isDoubleFireHurt;
    public float trailKeepTime = 4,
        trailRadius = 3,
        ft_Interival = 0.5f;

    public override void Clear()
    {
        isFireTrail = false;
        isDoubleFireHurt = false;
        base.Clear();
    }

    public void Burn()
    {
        if (isFireTrail)
            Lay(trailRadius, Hero.m_Struct.GetMoveSpeed(), trailKeepTime);
        Burn("FireTrail", "embers", ft_Interival, isDoubleFireHurt ? 2 * DamagePercent : DamagePercent);
    }
}
