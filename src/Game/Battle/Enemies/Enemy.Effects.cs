using System.Runtime.InteropServices;
using Engine;
using Tables;

namespace Game;

// Damage that goes on: bleeding, the hero's circle, whatever touches it, fire.
public sealed partial class Enemy
{
    const float BleedStep = 0.5f,
        FlameSeconds = 0.1f; // between two hits of the flame thrower

    /// <summary>
    /// A wound: the seconds since its last hit, the seconds that are left, and its damage a second in percent.
    /// </summary>
    public record struct OnBeeding(string beedName, bool isBeeding, float stepTime, float totalTime, int power);

    /// <summary>
    /// An object that hits this enemy every <c>cd</c> seconds; <c>curTime</c> is the game time of the next hit.
    /// </summary>
    public record struct ContinueSkillDamage(
        SceneObject skill,
        bool isDamage,
        string? effect,
        float cd,
        double curTime,
        int damage,
        float repelF,
        int level,
        int weaponId,
        Action<int>? cb,
        int baseAttack
    );

    /// <summary>
    /// A fire that has ordered a hit; <c>curTime</c> is the game time before which it may not hit again.
    /// </summary>
    public record struct ContinueFireDamage(
        string skill,
        bool isDamage,
        string? effect,
        float cd,
        double curTime,
        int damage,
        float repelF,
        int level
    );

    // These are emptied at each set-up, not made anew, so that a running battle allocates nothing.
    [NonSerialized]
    readonly List<OnBeeding> beedingList = new(2);

    [NonSerialized]
    readonly List<ContinueSkillDamage> continueDamageList = new(64);

    [NonSerialized]
    readonly List<ContinueFireDamage> continueFireList = new(2);

    bool isRegion;
    string? regionEffect;
    float regionCd,
        regionRepelF,
        regionSlowDown = 1;
    double curRegionTime;
    int regionDamage,
        regionLevel = 1;
    bool isParticleTrigger; // just burnt by the hero's flame

    [NonSerialized]
    Action coolFlames = null!;

    /// <summary>
    /// Opens a wound that takes <paramref name="power"/> percent of the hero's attack each second. One of the same name
    /// begins anew.
    /// </summary>
    public void Bleeding(string name, int power, float totalTime)
    {
        var list = CollectionsMarshal.AsSpan(beedingList);
        var i = 0;
        while (i < list.Length && list[i].beedName != name)
            i++;
        var wound = new OnBeeding(name, isBeeding: true, stepTime: 0, totalTime, power);
        if (i < list.Length)
            list[i] = wound;
        else
            beedingList.Add(wound);
    }

    /// <summary>Whether any wound is open.</summary>
    public bool IsBeeding()
    {
        foreach (ref var wound in CollectionsMarshal.AsSpan(beedingList))
            if (wound.isBeeding)
                return true;
        return false;
    }

    /// <summary>
    /// It has entered the hero's circle: a hit every <paramref name="cd"/> seconds, and its speed times <paramref
    /// name="downF"/>.
    /// </summary>
    public void StartRegionHurt(string? effect, float cd, int damage, float repel, int level, float downF)
    {
        regionEffect = effect;
        regionCd = cd;
        regionDamage = damage;
        regionRepelF = repel;
        regionLevel = level;
        isRegion = true;
        regionSlowDown = downF;
    }

    /// <summary>Ends the damage and the slow of the hero's circle, which it has left.</summary>
    public void EndRegionHurt()
    {
        isRegion = false;
        regionSlowDown = 1;
    }

    /// <summary>
    /// Hits it every <paramref name="cd"/> seconds until <see cref="EndContinueHurt"/> names the same object; a second
    /// call keeps the beat. With a <paramref name="baseAttack"/> it is a pet's damage.
    /// </summary>
    public void StartContinueHurt(
        SceneObject hurtGo,
        string? effect,
        float cd,
        int damage,
        float repel,
        int level,
        int weaponId,
        Action<int>? cb = null,
        int baseAttack = 0
    )
    {
        var list = CollectionsMarshal.AsSpan(continueDamageList);
        var i = PlaceFor(hurtGo);
        var hurt = new ContinueSkillDamage(
            hurtGo,
            isDamage: true,
            effect,
            cd,
            i < list.Length && list[i].skill == hurtGo ? list[i].curTime : 0,
            damage,
            repel,
            level,
            weaponId,
            cb,
            baseAttack
        );
        if (i < list.Length)
            list[i] = hurt;
        else
            continueDamageList.Add(hurt);
    }

    // Finds where to note this object's damage: in its own entry, else in one that has ended (a boss meets hundreds of
    // objects), else at the end of the list.
    int PlaceFor(SceneObject hurtGo)
    {
        var list = CollectionsMarshal.AsSpan(continueDamageList);
        var free = list.Length;
        for (var i = list.Length - 1; i >= 0; i--)
        {
            if (list[i].skill == hurtGo)
                return i;
            if (!list[i].isDamage && list[i].curTime <= Clock.GameTime)
                free = i;
        }
        return free;
    }

    /// <summary>Ends the damage that <see cref="StartContinueHurt"/> began for that object.</summary>
    public void EndContinueHurt(SceneObject go)
    {
        foreach (ref var hurt in CollectionsMarshal.AsSpan(continueDamageList))
            if (hurt.skill == go)
                hurt.isDamage = false;
    }

    /// <summary>
    /// Orders one hit of a fire. Fires of one name hit at most once in <paramref name="cd"/> seconds.
    /// </summary>
    /// <param name="downF">Not read.</param>
    public void StartFireHurt(
        string fireName,
        string? effect,
        float cd,
        int damage,
        float repel,
        int level,
        float downF
    )
    {
        var list = CollectionsMarshal.AsSpan(continueFireList);
        var i = 0;
        while (i < list.Length && list[i].skill != fireName)
            i++;
        if (i < list.Length && list[i].isDamage)
            return;
        var fire = new ContinueFireDamage(
            fireName,
            isDamage: true,
            effect,
            cd,
            i < list.Length ? list[i].curTime : 0,
            damage,
            repel,
            level
        );
        if (i < list.Length)
            list[i] = fire;
        else
            continueFireList.Add(fire);
    }

    /// <summary>Calls off the hit that a fire of this name has ordered.</summary>
    public void EndFireHurt(string name)
    {
        foreach (ref var fire in CollectionsMarshal.AsSpan(continueFireList))
            if (fire.skill == name)
                fire.isDamage = false;
    }

    /// <summary>The flame thrower touches it. It takes at most ten hits a second from that.</summary>
    public void OnFlames(Prop_Flames flames)
    {
        if (!CanBeHurt || isParticleTrigger)
            return;
        HitWithoutWeapon(flames.attackPower, flames.repelCoefficent);
        isParticleTrigger = true;
        StartTimer("ParticleCollision", FlameSeconds, coolFlames);
    }

    // A hit may kill the enemy or add to these lists, so the loops hold no span across one.
    void Bleed(float seconds)
    {
        if (isRegion && curRegionTime <= Clock.GameTime)
        {
            curRegionTime = Clock.GameTime + regionCd;
            EnemyHit(
                regionDamage,
                Object.Position,
                regionEffect,
                regionRepelF,
                regionLevel,
                (int)Enums.WeaponType.Region
            );
        }
        for (var i = 0; i < beedingList.Count; i++)
        {
            ref var wound = ref CollectionsMarshal.AsSpan(beedingList)[i];
            if (!wound.isBeeding)
                continue;
            wound.stepTime += seconds;
            wound.totalTime -= seconds;
            // It ends a hair early, or frames of fixed length would lose the last drop to rounding.
            if (wound.totalTime <= 1e-4f)
                wound.isBeeding = false;
            if (wound.stepTime < BleedStep - 1e-4f)
                continue;
            wound.stepTime -= BleedStep;
            CutHp(
                (int)MathF.Round(wound.power * BleedStep),
                repelP: 0,
                level: 1,
                isCritical: false,
                (int)Enums.WeaponType.Bible
            );
        }
    }

    void Burn()
    {
        for (var i = 0; i < continueDamageList.Count; i++)
        {
            var hurt = continueDamageList[i];
            if (!hurt.isDamage || hurt.curTime > Clock.GameTime || !hurt.skill.Exists)
                continue;
            CollectionsMarshal.AsSpan(continueDamageList)[i].curTime = Clock.GameTime + hurt.cd;
            if (hurt.baseAttack != 0)
                EnemyHit_Pet(hurt.damage, hurt.baseAttack, hurt.effect, hurt.repelF);
            else
                EnemyHit(
                    hurt.damage,
                    Object.Position,
                    hurt.effect,
                    hurt.repelF,
                    hurt.level,
                    hurt.weaponId,
                    addHurtNum: 0,
                    hurt.cb
                );
        }
        for (var i = 0; i < continueFireList.Count; i++)
        {
            var fire = continueFireList[i];
            if (!fire.isDamage || fire.curTime > Clock.GameTime)
                continue;
            CollectionsMarshal.AsSpan(continueFireList)[i].curTime = Clock.GameTime + fire.cd;
            EndFireHurt(fire.skill);
            EnemyHit(fire.damage, Object.Position, fire.effect, fire.repelF, fire.level, NoWeapon);
        }
    }

    // An enemy from the pool must start without the wounds, slows and timers of its last life.
    void ResetEffects()
    {
        beedingList.Clear();
        continueDamageList.Clear();
        continueFireList.Clear();
        adsorbList.Clear();
        timerList.Clear();
        EndRegionHurt();
        EndDizzy();
        isSpasticity = false;
        isParticleTrigger = false;
        isSlownDown_Bow = false;
        isActiveDamage = false;
        isCriticalSpeedDown = false;
        slownDownSpeed_Bow = 1;
        activeDamageSpeedF = 1;
        criticalSpeedF = 1;
        slownDownSpeed_FullHp = 1;
        Thaw();
    }
}
