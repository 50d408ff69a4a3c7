/*
 * Throws sickles in fixed directions around the hero's heading, and with a perk adds a giant one
 * now and then. The launcher builds its templates in Prepare and reads the perks in InitData;
 * Shoot then throws a whole volley or, when red, one sickle per call. Every throw takes a Sickle,
 * turns it and calls its InitData, which resets the growth of its damage and starts its lifetime.
 */
using Engine;
using Tables;

namespace Game;

/// <summary>Sickles to all sides at once. Red: one after the other, round and round.</summary>
[Weapon(Enums.WeaponType.Sickle)]
public sealed class SickleLauncher : BurstLauncher
{
    [Amount(Perk.GiantSickle)]
    const int SicklesPerGiant = 20;

    [Amount(Perk.SickleGrows)]
    const float GrownDamageShare = 0.3f;

    /// <summary>
    /// Degrees added to dirAngle. The first table goes in opposite pairs, so that a few sickles
    /// already cover both sides: three fly at 0, 180 and -90. The second goes round in steps of 45.
    /// </summary>
    static readonly float[] cross = [0, 180, -90, 90, -45, 45, -135, 135],
        round = [0, 45, 90, 135, 180, -135, -90, -45];

    SceneObject m_bulletPre = null!,
        m_bulletPre_red = null!,
        bigSickle = null!;
    public bool isSickleDamageUp,
        isCreateBigSickle;
    float dirAngle,
        bulletDirAngle; // where the hero looked when the burst began; where the last one flew
    int sickleNum; // since the last big one

    protected override bool IsOnBeat => true;

    public override void Prepare()
    {
        comboInterval = 0.1f;
        m_bulletPre = Sickle("sickle", "azure", radius: 1.2f, trailWidth: 1, ready: 16);
        m_bulletPre_red = Sickle("sickle_red", "amber", radius: 1.2f, trailWidth: 1, ready: 24);
        bigSickle = Sickle("giant_sickle", "ember", radius: 2.4f, trailWidth: 2.4f, ready: 3);

        static SceneObject Sickle(string model, string colour, float radius, float trailWidth, int ready) =>
            Shot<Sickle>(
                model,
                radius,
                model,
                sickle =>
                {
                    sickle.hitClip = "sickles.hit";
                    sickle.Get<Figure>()!.Spin = 1080;
                    sickle.Add<PoolObject>();
                    sickle.Object.Add(Trails.Behind(trailWidth, life: 0.2f, colour));
                },
                ready
            );
    }

    public override void InitData()
    {
        sickleNum = 0;
        isSickleDamageUp = Hero.Entry_SickleDamageUp();
        isCreateBigSickle = Hero.Entry_BigDesthSickle();
        base.InitData();
    }

    protected override void StartBurst()
    {
        base.StartBurst();
        // Held for the whole burst, so that a red round keeps its directions when the hero turns
        // between two throws.
        dirAngle = Hero.Object.Yaw;
    }

    protected override bool Shoot()
    {
        if (IsRed)
            Throw(comboTime, round);
        else
        {
            for (var k = comboTime; k < info.num; k++)
                Throw(k, cross);
            // Leaves the counter on the last index thrown: with num 4, k runs from 0 to 3 and
            // comboTime ends at 3.
            comboTime = info.num - 1;
        }
        Play(IsRed ? "sickles.red" : "sickles");
        return true;
    }

    void Throw(int k, float[] ways)
    {
        // Past the table's eight entries the last direction stays, so a ninth sickle follows the
        // eighth.
        if (k < ways.Length)
            bulletDirAngle = dirAngle + ways[k];
        Launch(IsRed ? m_bulletPre_red : m_bulletPre, bulletDirAngle, isSickleDamageUp ? 1 + GrownDamageShare : 1);
        Hero.Entry_DeathPossession();
        // The count rises only with the perk and runs on across bursts. The twentieth throw adds a
        // giant, which flies where the hero looks now and gains no damage, as its damageP is 1.
        if (!isCreateBigSickle || ++sickleNum < SicklesPerGiant)
            return;
        sickleNum = 0;
        Launch(bigSickle, Hero.Object.Yaw, damageP: 1);
    }

    void Launch(SceneObject template, float yaw, float damageP)
    {
        var sickle = Take<Sickle>(template);
        sickle.Object.Yaw = yaw;
        sickle.InitData(damageP);
    }
}

/// <summary>One sickle. With a perk its damage grows as it flies.</summary>
public sealed class Sickle : PiercingBullet
{
    /// <summary>The factor on its damage at the end of its flight.</summary>
    public float damageP = 1;

    /// <summary>The factor on its damage now.</summary>
    public float curDamageP = 1;

    int hurtUpPro,
        hurtUpNumber;
    float curMoveTime,
        liftTime;

    /// <summary>
    /// A spent sickle flies on until its PoolObject ends it; Enter ignores whatever it meets by
    /// then.
    /// </summary>
    protected override bool EndsWhenSpent => false;

    public void InitData(float damageP)
    {
        this.damageP = damageP;
        curDamageP = 1;
        curMoveTime = 0;
        liftTime = m_Info.duration;
        hurtUpPro = Perks.sickle_harvestPro;
        hurtUpNumber = Perks.sickle_harvestDamage;
        Launch();
    }

    protected override void Live(float seconds)
    {
        base.Live(seconds);
        curMoveTime += seconds;
        // Rises evenly from 1 to damageP: with 1.3 and a lifetime of 2 seconds it is 1.15 after
        // one second.
        curDamageP = 1 + (damageP - 1) * curMoveTime / liftTime;
    }

    /// <summary>
    /// The growth multiplies only the power, so 100 at 1.15 gives 115; the harvest is passed on
    /// beside it, unscaled.
    /// </summary>
    protected override void Strike(Enemy enemy) =>
        Hit(enemy, (int)MathF.Round(curDamageP * bulletPower), AddHurtDamage());

    /// <summary>Rolls for a pet's harvest on one hit, and returns the HP that it adds.</summary>
    public int AddHurtDamage() => Player.PetChance(hurtUpPro, PetPerk.SickleHarvests) ? hurtUpNumber : 0;
}
