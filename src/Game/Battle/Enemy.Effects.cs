using Engine;

namespace Game;

// What lasts on an enemy: damage over time, slows, stun, frost, pulls and knocks.
public sealed partial class Enemy
{
    public void Bleeding(string name, int power, float totalTime) { }
    public bool IsBeeding() => false;

    public void StartRegionHurt(string? effect, float cd, int damage, float repel, int level, float downF) { }
    public void EndRegionHurt() { }

    // As long as "hurtGo" touches it. A "baseAttack" other than 0 is a pet's power.
    public void StartContinueHurt(SceneObject hurtGo, string? effect, float cd, int damage, float repel, int level, int weaponId, Action<int>? cb = null, int baseAttack = 0) { }
    public void EndContinueHurt(SceneObject go) { }

    // One hit a call, at most one each "cd" for a name.
    public void StartFireHurt(string fireName, string? effect, float cd, int damage, float repel, int level, float downF) { }
    public void EndFireHurt(string name) { }

    // The nearest of those that pull moves it.
    public void StartAdsorb(SceneObject obj, float speed) { }
    public void EndAdsorb(SceneObject obj) { }

    // "percent" is a factor of its speed, "times" are seconds.
    public void SetSlownDownSpeedF_Bow(float percent, float times) { }
    public void StartDizzy(float percent, float times, float dizzyDamageMul) { }
    public void EndDizzy() { }
    public void StartActiveDamageSpeedCD(float percent, float times) { }
    public void StartCriticalSpeedChange() { }
    public void IceBlock(float time, string? effect) { }
    public void StartSpasticity(float repelF) { }

    // The hero's flame has reached it.
    public void OnFlames() { }

    public void StartTimer(string name, float time, Action cb) { }
    public void EndTimer(string name) { }
}
