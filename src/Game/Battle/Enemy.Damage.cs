using System.Numerics;

namespace Game;

// The one way in which anything hurts an enemy. Damage is in percent of the hero's attack, or of a pet's own power.
public sealed partial class Enemy
{
    // "addHurtNum" is in HP; "cb" hears the HP really taken. Effects go by their names.
    public void EnemyHit(int _cutNum, Vector3 _hitPos, string? hitEffect, float repelF, int level, int weaponId, int addHurtNum = 0, Action<int>? cb = null) { }
    public void CutHp(float cutNum, float repelP, int level, bool isCritical, int weaponId, int addHurtNum = 0, Action<int>? cb = null) { }

    public void EnemyHit_Pet(int _cutNum, int basePower, string? hitEffect, float repelF, Action<int>? cb = null) { }
    public void CutHp_Pet(float cutNum, int basePower, float repelP, int level, bool isCritical, int weaponId, int addHurtNum = 0, Action<int>? cb = null) { }

    // Counts no kill for the hero's perks.
    public void Die(int level, float repelF) { }
    public void ChangeSheep() { }
    public void RecovryHp(float percent) { }
    public void GetHp(out int curHp, out int total) => (curHp, total) = (realHp, totalHp);
}
