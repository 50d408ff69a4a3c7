namespace Game;

/// <summary>What worn gear and the pet's skills add to the six weapons that can be worn.</summary>
public sealed class WeaponAdditionStruct
{
    /// <summary>The share on top of a bullet's damage.</summary>
    public float gunDamageUp;

    /// <summary>The chance in percent that a bullet explodes.</summary>
    public int gunBoom;

    /// <summary>Whether every fifth bullet is a great one.</summary>
    public bool isGunFiveMul;

    /// <summary>The chance in percent that a bullet stuns.</summary>
    public int gunDizznessPro;

    /// <summary>The seconds of that stun.</summary>
    public float gunDizznessTimes;

    /// <summary>The share on top of the tome's damage to a bleeding enemy.</summary>
    public float bibleAdditionDamage;

    /// <summary>Units a second on top of the tome's knock-back.</summary>
    public float bibleRepel;

    /// <summary>Whether the tome sweeps half a circle. It has nothing to do with the red form.</summary>
    public bool isBibleRed;

    /// <summary>The chance in percent that the tome makes an enemy bleed.</summary>
    public int bibleBleedPro;

    /// <summary>The seconds of that bleeding.</summary>
    public float bibleBleedTimes;

    /// <summary>The share on top of a cross's damage.</summary>
    public float crossDamageUp;

    /// <summary>The share on top of a cross's first hit.</summary>
    public float crossFirstDouble;

    /// <summary>Whether crosses leave a trail of fire.</summary>
    public bool isCrossTrail;

    /// <summary>The chance in percent that a cross slows.</summary>
    public int crossSlownDownPro;

    /// <summary>The seconds of that slow.</summary>
    public float crossSlownDownTimes;

    /// <summary>How many more hits an arrow gets for each kill.</summary>
    public int bow_killThroughNum;

    /// <summary>How many more volleys a burst of the bow has.</summary>
    public int bow_ShootNumAdd;

    /// <summary>Whether arrows pierce everything.</summary>
    public bool isBowThrough;

    /// <summary>The chance in percent that an arrow's hit is a lucky one.</summary>
    public int bow_CritialPro;

    /// <summary>The factor on the damage of a lucky arrow.</summary>
    public int bow_CritialDamageNum = 1;

    /// <summary>Above 0 the club starts a run one level higher.</summary>
    public int club_LevelUpNum;

    /// <summary>The factor on the damage of a slam that stuns.</summary>
    public int club_dizzyDamageMul = 1;

    /// <summary>The factor on the club's chance to stun (not on its damage).</summary>
    public float club_dizzyDamageMu_all = 1;

    /// <summary>The chance in percent that the club's hit shocks.</summary>
    public int club_shockPro;

    /// <summary>The HP that a shock adds to the hit.</summary>
    public int club_shockDamage;

    /// <summary>The chance in percent that a sickle's hit harvests.</summary>
    public int sickle_harvestPro;

    /// <summary>The HP that a harvest adds to the hit.</summary>
    public int sickle_harvestDamage;
}
