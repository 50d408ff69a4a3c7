using Engine;
using Tables;

namespace Game;

// An open book whose light strikes all that stands in a fan before the hero. Red: whoever it has struck bleeds.
[Weapon(Enums.WeaponType.Bible)]
public sealed class BibleLauncher : SingleLauncher
{
    SceneObject bible,
        bible_red;
    public bool isBibleRed; // half a circle wide

    public override void Prepare()
    {
        bible = Book("tome");
        bible_red = Book("tome_red");

        static SceneObject Book(string name) =>
            Shot<Bible>(
                name,
                0,
                null,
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
                3
            );
    }

    public override void InitData()
    {
        isBibleRed = Player.Instance.m_WeaponStruct.isBibleRed;
        base.InitData();
    }

    protected override void Release()
    {
        Play(IsRed ? "tome.red" : "tome");
        var struck = Take<Bible>(IsRed ? bible_red : bible);
        struck.Object.Rotation = Hero.Rotation;
        struck.InitData(isBibleRed);
    }
}

public sealed class Bible : AbstractBullet
{
    const string Wound = "Bible";

    public float angle = 60,
        length = 10;
    public SceneObject bible_normal,
        bible_red;

    public void InitData(bool isWide)
    {
        bible_red.Shown = isWide;
        bible_normal.Shown = !isWide;
        Hurt(isWide ? 180 : angle);
    }

    void Hurt(float realdyAngle)
    {
        var fan = Area.Sector(Object.Position, length * m_Info.size, Object.Yaw, realdyAngle);
        foreach (var enemy in EnemiesIn(fan))
        {
            var more = enemy.IsBeeding() ? Perks.bibleAdditionDamage : 0;
            enemy.EnemyHit(
                (int)MathF.Round((1 + more) * m_Info.attactPower),
                enemy.Object.Position,
                hitEffect,
                Perks.bibleRepel + m_Info.repelCoefficent,
                m_Info.level,
                (int)m_Info.type
            );
            if (m_Info.level >= 6)
                enemy.Bleeding(Wound, m_Info.attactPower, m_Info.duration);
            else if (Player.PetChance(Perks.bibleBleedPro, PetPerk.TomeBleeds))
                enemy.Bleeding(Wound, m_Info.attactPower, Perks.bibleBleedTimes);
        }
        BreakCrates(fan);
        PlayClip();
    }

    protected override void Live(float seconds) => Object.Position = Hero.Position;
}
