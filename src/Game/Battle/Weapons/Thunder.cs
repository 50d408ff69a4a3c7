/*
 * Each shot picks one random enemy from those in view, takes a stroke, moves it there and has it
 * burst on the spot. Prepare builds the normal and the red template beforehand, and IsRed chooses
 * between them at every shot. Burst reads position and clip at once, so both must be set before it
 * is called.
 */
using Engine;
using Tables;

namespace Game;

/// <summary>Lightning strikes random enemies in sight, and whoever stands beside them.</summary>
[Weapon(Enums.WeaponType.Thunder)]
public sealed class ThunderLauncher : BurstLauncher
{
    const string m_hitClip = "thunder",
        m_redHitClip = "thunder.red";

    const float View = 0.5f; // it strikes this share beyond the picture too

    SceneObject effect = null!,
        effect_red = null!;

    public override void Prepare()
    {
        comboInterval = 0.15f;
        effect = Strike("thunder");
        effect_red = Strike("thunder_red");

        static SceneObject Strike(string name) =>
            Shot<ThunderBullet>(
                name,
                radius: 0,
                model: null,
                strike =>
                {
                    strike.effect = name;
                    strike.hitClip = "thunder.hit";
                    strike.Add<PoolObject>().lifeTime = 0.6f;
                }
            );
    }

    protected override bool Shoot()
    {
        var listGo = Director.GetScreenEnemy(View);
        // With nobody in view it reports false before a stroke is taken.
        if (listGo.Count == 0)
            return false;
        var strike = Take<ThunderBullet>(IsRed ? effect_red : effect);
        strike.Object.Position = BattleDice.Any(listGo).Object.Position;
        strike.m_clip = IsRed ? m_redHitClip : m_hitClip;
        strike.Burst();
        return true;
    }
}

/// <summary>One stroke of lightning, which hits everything around it once.</summary>
public sealed class ThunderBullet : AbstractBullet
{
    public string effect = "",
        m_clip = "";
    public float m_ExplosionRadius = 5;

    public void Burst()
    {
        // Effect and damage share this radius, which grows with the weapon: 5 at size 1.2 gives 6.
        var radius = m_ExplosionRadius * m_Info.size;
        Theatre.Instance.Play(effect, Object.Position, radius);
        HitAround(radius, m_Info.attactPower);
        Sounds.PlayerSoundEffect(m_clip, volume: 1);
        PlayClip();
    }
}
