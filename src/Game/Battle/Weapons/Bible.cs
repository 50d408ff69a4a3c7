using Engine;
using Tables;

namespace Game;

/// <summary>
/// An open book whose light strikes all that stands in a fan before the hero. Red: whoever it has struck bleeds.
/// </summary>
[Weapon(Enums.WeaponType.Bible)]
public sealed class BibleLauncher : SingleLauncher
{
    const string m_clip = "tome",
        m_suprClip = "tome.red";

    SceneObject bible = null!,
        bible_red = null!;

    /// <summary>Whether a perk widens the fan to half a circle. It has nothing to do with the red form.</summary>
    public bool isBibleRed;

    public override void Prepare()
    {
        bible = Book("tome");
        bible_red = Book("tome_red");

        static SceneObject Book(string name) =>
            Shot<Bible>(
                name,
                radius: 0,
                model: null,
                bible =>
                {
                    bible.hitClip = "tome.hit";
                    bible.Add<PoolObject>().lifeTime = 0.5f;
                    bible.bible_normal = Look(name);
                    bible.bible_red = Look(name + "_wide");

                    SceneObject Look(string effect)
                    {
                        var look = new SceneObject(effect, bible.Object);
                        look.Add(new Effect { Name = effect, Size = bible.length });
                        return look;
                    }
                },
                ready: 3
            );
    }

    public override void InitData()
    {
        isBibleRed = Hero.m_WeaponStruct.isBibleRed;
        base.InitData();
    }

    protected override void Release()
    {
        Play(IsRed ? m_suprClip : m_clip);
        var struck = Take<Bible>(IsRed ? bible_red : bible);
        struck.Object.Rotation = Hero.Object.Rotation;
        struck.InitData(isBibleRed);
    }
}

/// <summary>One flash of the tome: it strikes its fan once, then fades at the hero.</summary>
public sealed class Bible : AbstractBullet
{
    const string Wound = "Bible";
    const float WideDegrees = 180;

    public float angle = 60,
        length = 10;
    public SceneObject bible_normal = null!,
        bible_red = null!;

    // What gear and pet add: a share of damage against the bleeding, push, and the chance and seconds of a wound.
    float additionDamageP,
        addRepel,
        bleedingTimes;
    int bleedingPro;

    public void InitData(bool isWide)
    {
        bible_red.Shown = isWide;
        bible_normal.Shown = !isWide;
        additionDamageP = Perks.bibleAdditionDamage;
        addRepel = Perks.bibleRepel;
        bleedingPro = Perks.bibleBleedPro;
        bleedingTimes = Perks.bibleBleedTimes;
        Hurt(isWide ? WideDegrees : angle);
    }

    void Hurt(float realdyAngle)
    {
        var fan = Area.Sector(Object.Position, length * m_Info.size, Object.Yaw, realdyAngle);
        foreach (var enemy in EnemiesIn(fan))
        {
            var more = enemy.IsBeeding() ? additionDamageP : 0;
            enemy.EnemyHit(
                (int)MathF.Round((1 + more) * m_Info.attactPower),
                enemy.Object.Position,
                hitEffect,
                addRepel + m_Info.repelCoefficent,
                m_Info.level,
                (int)m_Info.type
            );
            if (IsRed)
            {
                enemy.Bleeding(Wound, m_Info.attactPower, m_Info.duration);
                World.Log.Once("流血");
            }
            else if (Player.PetChance(bleedingPro, PetPerk.TomeBleeds))
                enemy.Bleeding(Wound, m_Info.attactPower, bleedingTimes);
        }
        BreakCrates(fan);
        PlayClip();
    }

    protected override void Live(float seconds) => Object.Position = HeroPlace;
}
