using Engine;

namespace Game;

// Hits whatever it touches, and the same one again when it comes back after a while. It ends by itself, never by hitting.
public abstract class ContactBullet : AbstractBullet
{
    protected override void Enter(Collider other)
    {
        if (HitOnce(other, m_Info.attactPower))
            PlayClip();
    }
}
