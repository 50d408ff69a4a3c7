using System.Runtime.InteropServices;
using Engine;

namespace Game;

// Damage that goes on: bleeding, the hero's circle, whatever touches it, fire.
public sealed partial class Enemy
{
    const int Bible = 9,
        Region = 6;
    const float BleedStep = 0.5f;

    public record struct OnBeeding(string beedName, bool isBeeding, float stepTime, float totalTime, int power);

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

    // Emptied at each set-up; their room stays, so that a running battle needs none.
    [NonSerialized]
    readonly List<OnBeeding> beedingList = new(2);

    [NonSerialized]
    readonly List<ContinueSkillDamage> continueDamageList = new(16);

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
    Action coolFlames;

    // "power" is the damage of a full second. The same name starts anew.
    public void Bleeding(string name, int power, float totalTime)
    {
        var list = CollectionsMarshal.AsSpan(beedingList);
        var i = 0;
        while (i < list.Length && list[i].beedName != name)
            i++;
        var wound = new OnBeeding(name, true, 0, totalTime, power);
        if (i < list.Length)
            list[i] = wound;
        else
            beedingList.Add(wound);
    }

    public bool IsBeeding()
    {
        foreach (ref var wound in CollectionsMarshal.AsSpan(beedingList))
            if (wound.isBeeding)
                return true;
        return false;
    }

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

    public void EndRegionHurt()
    {
        isRegion = false;
        regionSlowDown = 1;
    }

    // As long as "hurtGo" touches it. A "baseAttack" other than 0 is a pet's power. Called again it keeps its beat.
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
        var i = 0;
        while (i < list.Length && list[i].skill != hurtGo)
            i++;
        // One that is long over makes room: a boss meets hundreds.
        if (i == list.Length)
            for (i = 0; i < list.Length && (list[i].isDamage || list[i].curTime > Clock.GameTime); i++) { }
        var hurt = new ContinueSkillDamage(
            hurtGo,
            true,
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

    public void EndContinueHurt(SceneObject go)
    {
        foreach (ref var hurt in CollectionsMarshal.AsSpan(continueDamageList))
            if (hurt.skill == go)
                hurt.isDamage = false;
    }

    // One hit a call, at most one each "cd" for a name.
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
            true,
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

    // The hero's flame has reached it.
    public void OnFlames(Prop_Flames flames)
    {
        if (!CanBeHurt || isParticleTrigger)
            return;
        HitWithoutWeapon(flames.attackPower, flames.repelCoefficent);
        isParticleTrigger = true;
        StartTimer("ParticleCollision", 0.1f, coolFlames);
    }

    // Every hit may end its life or add to the lists, so they are asked anew each time.
    void Bleed(float seconds)
    {
        if (isRegion && curRegionTime <= Clock.GameTime)
        {
            curRegionTime = Clock.GameTime + regionCd;
            EnemyHit(regionDamage, Object.Position, regionEffect, regionRepelF, regionLevel, Region);
        }
        for (var i = 0; i < beedingList.Count; i++)
        {
            ref var wound = ref CollectionsMarshal.AsSpan(beedingList)[i];
            if (!wound.isBeeding)
                continue;
            wound.stepTime += seconds;
            wound.totalTime -= seconds;
            // A hair early, else frames of fixed length lose the last drop to rounding.
            if (wound.totalTime <= 1e-4f)
                wound.isBeeding = false;
            if (wound.stepTime < BleedStep - 1e-4f)
                continue;
            wound.stepTime -= BleedStep;
            CutHp((int)MathF.Round(wound.power * BleedStep), 0, 1, false, Bible);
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
                EnemyHit(hurt.damage, Object.Position, hurt.effect, hurt.repelF, hurt.level, hurt.weaponId, 0, hurt.cb);
        }
        for (var i = 0; i < continueFireList.Count; i++)
        {
            var fire = continueFireList[i];
            if (!fire.isDamage || fire.curTime > Clock.GameTime)
                continue;
            CollectionsMarshal.AsSpan(continueFireList)[i] = fire with
            {
                isDamage = false,
                curTime = Clock.GameTime + fire.cd,
            };
            EnemyHit(fire.damage, Object.Position, fire.effect, fire.repelF, fire.level, 0);
        }
    }

    // A new life begins without anything of the last one.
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
        slownDownSpeed_Bow = activeDamageSpeedF = criticalSpeedF = slownDownSpeed_FullHp = 1;
        Thaw();
    }
}
