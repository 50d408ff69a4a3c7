using Engine;

namespace Game;

/// <summary>Hits whatever it touches, and the same target again after a while. Hitting never uses it up.</summary>
public abstract class ContactBullet : AbstractBullet
{
    protected override void Enter(Collider other)
    {
        if (HitOnce(other, m_Info.attactPower))
            PlayClip();
    }
}
