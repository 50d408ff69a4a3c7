using System.Numerics;
using Engine;

namespace Game;

// What changes its way: slows, stun, frost, pulls and knocks; and its own timers. A "percent" is a factor of its speed, "times" are seconds.
public sealed partial class Enemy
{
    public float additionalPercent = 1; // how far hits and pulls move its kind
    public float beAttackAcceleration = 10; // how soon a knock is over

    [NonSerialized]
    readonly List<SceneObject> adsorbList = new(4);

    [NonSerialized]
    readonly List<TimerItem> timerList = new(2);

    [NonSerialized]
    Action thaw;

    float adsorbSpeed;
    bool isSpasticity,
        isSlownDown_Bow,
        isDizzy,
        isActiveDamage,
        isCriticalSpeedDown;
    float beAttackSpeed;
    float slownDownSpeed_Bow = 1,
        dizzySpeedF = 1,
        activeDamageSpeedF = 1,
        criticalSpeedF = 1,
        iceBlockSpeedF = 1;
    float slownDown_Bow_Times,
        dizzyTimes,
        activeDamageTimes,
        criticalSpeedDownCD;
    string? iceBlockEffect;
    float m_DizzyDamageMul = 1; // of hits while it is stunned

    public float slownDownSpeed_FullHp = 1; // near a hero in full health who has that perk

    public bool IsFrozen => iceBlockSpeedF <= 0.1f;

    public void StartAdsorb(SceneObject obj, float speed)
    {
        adsorbSpeed = speed;
        if (!adsorbList.Contains(obj))
            adsorbList.Add(obj);
    }

    public void EndAdsorb(SceneObject obj) => adsorbList.Remove(obj);

    // Only the nearest of those that pull moves it.
    Vector3 Pull(Vector3 at, float seconds)
    {
        SceneObject? nearest = null;
        var least = float.MaxValue;
        for (var i = 0; i < adsorbList.Count; i++)
            if (
                adsorbList[i] is { Exists: true, IsActive: true, IsRecycled: false } one
                && Vector3.DistanceSquared(one.Position, at) is var far
                && far < least
            )
            {
                nearest = one;
                least = far;
            }
        // Never past it.
        return nearest == null
            ? default
            : Way(at, nearest.Position) * MathF.Min(adsorbSpeed * additionalPercent * seconds, MathF.Sqrt(least));
    }

    public void SetSlownDownSpeedF_Bow(float percent, float times)
    {
        isSlownDown_Bow = true;
        slownDownSpeed_Bow = percent;
        slownDown_Bow_Times = times;
    }

    public void StartActiveDamageSpeedCD(float percent, float times)
    {
        isActiveDamage = true;
        activeDamageSpeedF = percent;
        activeDamageTimes = times;
    }

    public void StartCriticalSpeedChange()
    {
        if (Hero.GetIsSlownDownEnemyByCritical)
        {
            isCriticalSpeedDown = true;
            criticalSpeedF = 0.7f;
            criticalSpeedDownCD = 2;
        }
    }

    public void StartDizzy(float percent, float times, float dizzyDamageMul)
    {
        World.Log.Once("isDizzy");
        isDizzy = true;
        dizzySpeedF = percent;
        dizzyTimes = times;
        m_DizzyDamageMul = dizzyDamageMul;
    }

    public void EndDizzy()
    {
        isDizzy = false;
        dizzySpeedF = 1;
    }

    // Bosses do not freeze.
    public void IceBlock(float time, string? effect)
    {
        if (!CanBeHurt || m_Type == Tables.Enums.EnemyType.Boss)
            return;
        iceBlockSpeedF = 0;
        anim.Speed = 0;
        iceBlockEffect ??= effect;
        StartTimer("IceBlock", time, thaw);
    }

    void Thaw()
    {
        iceBlockSpeedF = 1;
        anim.Speed = 1;
        iceBlockEffect = null;
    }

    // The flash, the knock and the squash of a hit.
    public void StartSpasticity(float repelF)
    {
        Flash();
        if (Hero.GetIsEnemyCantBeatBack)
            repelF = 0;
        if (repelF <= 0 || additionalPercent <= 0)
            return;
        beAttackSpeed = repelF * additionalPercent;
        if (isSpasticity)
            return;
        isSpasticity = true;
        StartSquash(beAttackSpeed / beAttackAcceleration);
    }

    void Recover(float seconds)
    {
        if (isSpasticity && (beAttackSpeed -= seconds * beAttackAcceleration) <= 0)
            isSpasticity = false;
        if (isSlownDown_Bow && (slownDown_Bow_Times -= seconds) <= 0)
        {
            isSlownDown_Bow = false;
            slownDownSpeed_Bow = 1;
        }
        if (isDizzy && (dizzyTimes -= seconds) <= 0)
            EndDizzy();
        if (isActiveDamage && (activeDamageTimes -= seconds) <= 0)
        {
            isActiveDamage = false;
            activeDamageSpeedF = 1;
        }
        if (isCriticalSpeedDown && (criticalSpeedDownCD -= seconds) <= 0)
        {
            isCriticalSpeedDown = false;
            criticalSpeedF = 1;
        }
        timerList.Run(seconds);
    }

    public void StartTimer(string name, float time, Action cb) => timerList.Start(name, time, cb);
}
