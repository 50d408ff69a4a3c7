using Engine;
using Tables;

namespace Game;

// Volleys of arrows in a fan before the hero. Red: two volleys, and whoever is hit is slowed.
[Weapon(Enums.WeaponType.Bow)]
public sealed class BowLauncher : BurstLauncher
{
    SceneObject m_bulletPre,
        m_bulletPre_red;
    public float shootAngle = 15; // degrees between two arrows
    public bool isThroughAll; // nothing uses an arrow up

    protected override bool IsOnBeat => true;
    protected override bool IsReadyAtOnce => false;
    protected override int ShotsOfBurst => (IsRed ? 2 : 1) + Player.Instance.m_WeaponStruct.bow_ShootNumAdd;

    public override void Prepare()
    {
        comboInterval = 0.125f;
        m_bulletPre = Arrow("arrow", "white", 0.4f, 12);
        m_bulletPre_red = Arrow("arrow_red", "amber", 0.7f, 24);

        static SceneObject Arrow(string model, string colour, float width, int ready) =>
            Shot<BowArrow>(
                model,
                0.6f,
                model,
                arrow =>
                {
                    arrow.hitClip = "bow.hit";
                    arrow.Add<PoolObject>();
                    arrow.Object.Add(
                        new Trail
                        {
                            Width = width,
                            Life = 0.14f,
                            Offset = new(0, 1, 0),
                            Colour = Theatre.Instance.Book.Models.Colour(colour),
                        }
                    );
                },
                ready
            );
    }

    public override void InitData()
    {
        isThroughAll = Player.Instance.m_WeaponStruct.isBowThrough;
        base.InitData();
    }

    protected override bool Shoot()
    {
        for (var i = 0; i < info.num; i++)
        {
            var arrow = Take<BowArrow>(IsRed ? m_bulletPre_red : m_bulletPre);
            arrow.Object.Yaw = Object.Yaw + shootAngle * (i - info.num * 0.5f);
            arrow.InitData(isThroughAll);
        }
        Theatre.Instance.Play(IsRed ? "bowshot_red" : "bowshot", Object.Position, info.size, Object.Yaw);
        Play(IsRed ? "bow.red" : "bow");
        return true;
    }
}

public sealed class BowArrow : PiercingBullet
{
    public bool isThroughAll;
    public int criticalDamageNum = 1; // once lucky, the arrow stays so

    public void InitData(bool isThroughAll)
    {
        this.isThroughAll = isThroughAll;
        criticalDamageNum = 1;
        Launch();
    }

    protected override void Strike(Enemy enemy)
    {
        if (Player.PetChance(Perks.bow_CritialPro, PetPerk.BowCritical))
            criticalDamageNum = Perks.bow_CritialDamageNum;
        if (m_Info.level >= 6)
            enemy.SetSlownDownSpeedF_Bow(0.7f, 1);
        Hit(enemy, bulletPower * criticalDamageNum, enemy.Object.Position);
    }

    // What is broken or dead gives hits back.
    protected override void AfterHit(Enemy? enemy)
    {
        if (isThroughAll)
            penetrateNum++;
        if (enemy is not { IsHide: false })
            penetrateNum += Perks.bow_killThroughNum;
    }
}
