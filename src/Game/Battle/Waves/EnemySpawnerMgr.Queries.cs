using System.Numerics;
using Tables;

namespace Game;

// Finding enemies, and what happens to all of them at once.
public sealed partial class EnemySpawnerMgr
{
    const float FreezeSeconds = 3;

    readonly List<Enemy> radiusList = [],
        screenList = [];
    Vector3 nearCorner,
        farCorner;

    /// <summary>The living enemies within a radius. The next call refills the list, so nobody may keep it.</summary>
    public List<Enemy> GetRadiusEnemyList(Vector3 center, float radius)
    {
        radiusList.Clear();
        foreach (var enemy in m_enemyList)
            if (enemy.Object.IsWithin(radius, center) && !enemy.IsHide)
                radiusList.Add(enemy);
        return radiusList;
    }

    /// <summary>
    /// The living enemies in the picture, widened by a share of itself; if there are none, any one enemy. The next call
    /// refills the list.
    /// </summary>
    public List<Enemy> GetScreenEnemy(float percent)
    {
        var camera = BattleCamera.Eye;
        if (camera.ToGround(new(-percent / 2), out var near))
            nearCorner = near;
        if (camera.ToGround(new(1 + percent / 2), out var far))
            farCorner = far;
        screenList.Clear();
        foreach (var enemy in m_enemyList)
        {
            var place = enemy.Object.Position;
            var isAcross = place.X >= nearCorner.X && place.X <= farCorner.X;
            var isAlong = place.Z >= nearCorner.Z && place.Z <= farCorner.Z;
            if (isAcross && isAlong && !enemy.IsHide)
                screenList.Add(enemy);
        }
        if (screenList.Count == 0 && m_enemyList.Count > 0)
            screenList.Add(BattleDice.Any(m_enemyList));
        return screenList;
    }

    /// <summary>The distance to the nearest living enemy; a huge number when there is none.</summary>
    public float CaulateMinDistanceEnemy(Vector3 center)
    {
        var nearest = new Nearest(center);
        foreach (var enemy in m_enemyList)
            if (!enemy.IsHide)
                nearest.Consider(enemy.Object);
        return nearest.Distance;
    }

    /// <summary>The share of all living bosses' HP that is left.</summary>
    public float GetBossHpFillAmount()
    {
        float left = 0,
            total = 0;
        foreach (var enemy in m_enemyList)
            if (enemy.m_Type == Enums.EnemyType.Boss && !enemy.IsHide)
            {
                left += enemy.realHp;
                total += enemy.totalHp;
            }
        return total == 0 ? 0 : left / total;
    }

    /// <summary>Hurts every enemy by so many percent of the hero's attack.</summary>
    public void OnBombClear(int hurtNum)
    {
        for (var i = m_enemyList.Count - 1; i >= 0; i--)
            if (i < m_enemyList.Count)
                m_enemyList[i].CutHp(hurtNum, repelP: 0, level: 0, isCritical: false, Enemy.NoWeapon);
    }

    /// <summary>Freezes every enemy for three seconds.</summary>
    public void OnIceBlock(string effect)
    {
        for (var i = m_enemyList.Count - 1; i >= 0; i--)
            m_enemyList[i].IceBlock(FreezeSeconds, effect);
    }

    /// <summary>
    /// Freezes and hurts the enemies within a radius, but for the elites. The damage is in percent of the hero's
    /// attack.
    /// </summary>
    public void OnIceBlock(string effect, int hurtNum, float time, float radius, Vector3 centerPos)
    {
        for (var i = m_enemyList.Count - 1; i >= 0; i--)
        {
            if (i >= m_enemyList.Count)
                continue;
            var enemy = m_enemyList[i];
            if (enemy.IsHide || enemy.m_Type == Enums.EnemyType.Special || !enemy.Object.IsWithin(radius, centerPos))
                continue;
            enemy.IceBlock(time, effect);
            enemy.CutHp(hurtNum, repelP: 0, level: 0, isCritical: false, Enemy.NoWeapon);
        }
    }

    /// <summary>Kills every enemy but the bosses, with their drops.</summary>
    public void OnReviveClear()
    {
        for (var i = m_enemyList.Count - 1; i >= 0; i--)
            if (i < m_enemyList.Count && m_enemyList[i].m_Type != Enums.EnemyType.Boss)
                m_enemyList[i].Die(level: 0, repelF: 0);
    }

    /// <summary>Kills every enemy, with their drops.</summary>
    public void OnBossClear()
    {
        for (var i = m_enemyList.Count - 1; i >= 0; i--)
            if (i < m_enemyList.Count)
                m_enemyList[i].Die(level: 0, repelF: 0);
    }
}
