namespace Game;

/// <summary>
/// What worn entries and the pet's skills give the six equipment weapons. Pro = chance in percent, Times = seconds.
/// </summary>
public sealed class WeaponAdditionStruct
{
    public float gunDamageUp;
    public int gunBoom;
    public bool isGunFiveMul;
    public int gunDizznessPro;
    public float gunDizznessTimes;
    public float bibleAdditionDamage;
    public float bibleRepel;
    public bool isBibleRed;
    public int bibleBleedPro;
    public float bibleBleedTimes;
    public float crossDamageUp;
    public float crossFirstDouble;
    public bool isCrossTrail;
    public int crossSlownDownPro;
    public float crossSlownDownTimes;
    public int bow_killThroughNum;
    public int bow_ShootNumAdd;
    public bool isBowThrough;
    public int bow_CritialPro;
    public int bow_CritialDamageNum = 1;
    public int club_LevelUpNum;
    public int club_dizzyDamageMul = 1;
    public float club_dizzyDamageMu_all = 1;
    public int club_shockPro;
    public int club_shockDamage;
    public int sickle_harvestPro;
    public int sickle_harvestDamage;
}
