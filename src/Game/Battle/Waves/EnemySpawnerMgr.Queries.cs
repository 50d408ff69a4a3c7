using System.Numerics;
using Engine;
using Tables;

namespace Game;

// Who stands where, and what befalls all at once.
public sealed partial class EnemySpawnerMgr
{
    readonly List<Enemy> radiusList = [],
        screenList = [];
    Vector3 nearCorner,
        farCorner;

    // The list is the director's own: the next question refills it.
    public List<Enemy> GetRadiusEnemyList(Vector3 center, float radius)
    {
        radiusList.Clear();
        foreach (var enemy in m_enemyList)
            if (Vector3.DistanceSquared(enemy.Object.Position, center) <= radius * radius && !enemy.IsHide)
                radiusList.Add(enemy);
        return radiusList;
    }

    // Who is in the picture, made larger by half that share on each side; else anybody.
    public List<Enemy> GetScreenEnemy(float percent)
    {
        var camera = CameraFollow.Instance.Eye;
        if (camera.ToGround(new(-percent / 2), out var near))
            nearCorner = near;
        if (camera.ToGround(new(1 + percent / 2), out var far))
            farCorner = far;
        screenList.Clear();
        foreach (var enemy in m_enemyList)
        {
            var place = enemy.Object.Position;
            if (
                place.X >= nearCorner.X
                && place.X <= farCorner.X
                && place.Z >= nearCorner.Z
                && place.Z <= farCorner.Z
                && !enemy.IsHide
            )
                screenList.Add(enemy);
        }
        if (screenList.Count == 0 && m_enemyList.Count > 0)
            screenList.Add(BattleDice.Any(m_enemyList));
        return screenList;
    }

    // Very far when nobody lives.
    public float CaulateMinDistanceEnemy(Vector3 center)
    {
        var least = float.MaxValue;
        foreach (var enemy in m_enemyList)
            if (!enemy.IsHide)
                least = MathF.Min(least, Vector3.DistanceSquared(enemy.Object.Position, center));
        return MathF.Sqrt(least);
    }

    public float GetBossHpFillAmount()
    {
        float left = 0,
            total = 0;
        foreach (var enemy in m_enemyList)
            if (enemy.m_Type == Enums.EnemyType.Boss && !enemy.IsHide)
            {
                left = left + enemy.realHp;
                total = total + enemy.totalHp;
            }
        return total == 0 ? 0 : left / total;
    }

    // Damage is in percent of the hero's attack, effects go by their names.
    public void OnBombClear(int hurtNum)
    {
        for (var i = m_enemyList.Count - 1; i >= 0; i--)
            if (i < m_enemyList.Count)
                m_enemyList[i].CutHp(hurtNum, 0, 0, false, 0, 0, null);
    }

    public void OnIceBlock(string effect)
    {
        for (var i = m_enemyList.Count - 1; i >= 0; i--)
            m_enemyList[i].IceBlock(3, effect);
    }

    public void OnIceBlock(string effect, int hurtNum, float time, float radius, Vector3 centerPos)
    {
        for (var i = m_enemyList.Count - 1; i >= 0; i--)
        {
            if (i >= m_enemyList.Count)
                continue;
            var enemy = m_enemyList[i];
            if (
                enemy.IsHide
                || enemy.m_Type == Enums.EnemyType.Special
                || Vector3.DistanceSquared(enemy.Object.Position, centerPos) > radius * radius
            )
                continue;
            enemy.IceBlock(time, effect);
            enemy.CutHp(hurtNum, 0, 0, false, 0, 0, null);
        }
    }

    // All but bosses die, with their drops.
    public void OnReviveClear()
    {
        for (var i = m_enemyList.Count - 1; i >= 0; i--)
            if (i < m_enemyList.Count && m_enemyList[i].m_Type != Enums.EnemyType.Boss)
                m_enemyList[i].Die(0, 0);
    }

    public void OnBossClear()
    {
        for (var i = m_enemyList.Count - 1; i >= 0; i--)
            if (i < m_enemyList.Count)
                m_enemyList[i].Die(0, 0);
    }
}
