using Engine;
using Tables;

namespace Game;

/// <summary>Anything of the hero's side that hurts enemies: a shot, a blade, a burst, an area.</summary>
public abstract class AbstractBullet : Body
{
    /// <summary>A target that this object has hit, and the game time until which it is spared.</summary>
    public readonly record struct WeaponAttackCd(SceneObject obj, double time);

    /// <summary>The name of the effect that a hit shows at the enemy.</summary>
    public string? hitEffect;

    /// <summary>The name of the sound of a hit.</summary>
    public string? hitClip;

    /// <summary>The weapon's numbers as they were when this object was released.</summary>
    [NonSerialized]
    public WeaponSkillInfo m_Info = null!;

    /// <summary>The attack's row, for a pet's shot; null for a weapon's.</summary>
    [NonSerialized]
    public PetAtkSkillInfo? m_AtkInfo;

    [NonSerialized]
    public readonly List<WeaponAttackCd> weaponObjList = new(256);

    protected override FrameGroup Group => FrameGroup.Shots;

    /// <summary>Whether it was released by the weapon's red form.</summary>
    protected bool IsRed => m_Info.level >= WeaponLevel.Red;

    /// <summary>What the hero's perks add to the worn weapon.</summary>
    protected static WeaponAdditionStruct Perks => Hero.m_WeaponStruct;

    protected override void Enabled()
    {
        weaponObjList.Clear();
        LiveBullets.Instance.Add(this);
    }

    protected override void Disabled() => LiveBullets.Instance.Remove(this);

    /// <summary>A boost has gone up while this is out: it takes the new numbers.</summary>
    public virtual void OnRefreshInfo(Enums.AttributeType type)
    {
        if (m_AtkInfo == null)
            m_Info = Weapons.GetCurWeaponInfo(m_Info.type);
    }

    protected sealed override void Frame()
    {
        if (!GameState.IsPlaying || Clock.Delta == 0)
            return;
        UpdateWeaponObject();
        Live(Clock.Delta);
    }

    /// <summary>One frame of its life. It is not called while the battle stands.</summary>
    protected virtual void Live(float seconds) { }

    /// <summary>Ends it and gives it back to its pool.</summary>
    protected void Recycle() => Pool.RecycleObject(Object);

    public void UpdateWeaponObject()
    {
        for (var i = weaponObjList.Count - 1; i >= 0; i--)
            if (weaponObjList[i].time < Clock.GameTime || !weaponObjList[i].obj.Exists)
                weaponObjList.RemoveAt(i);
    }

    /// <summary>
    /// True while this object still spares the target. Otherwise it spares it for so many seconds from now, and the
    /// caller hits.
    /// </summary>
    public bool CheckEnemy(SceneObject? go, float intervalF)
    {
        if (go == null)
            return false;
        foreach (var spared in weaponObjList)
            if (spared.obj == go)
                return true;
        weaponObjList.Add(new(go, Clock.GameTime + intervalF));
        return false;
    }

    /// <summary>Finds the enemy or the crate behind a collider. False if it is neither, or dead or broken.</summary>
    protected static bool IsTarget(Collider other, out Enemy? enemy, out SupplyBox? box)
    {
        enemy = other.Object.Layer == Layer.Enemy ? other.Object.GetInParents<Enemy>() : null;
        box = other.Object.Layer == Layer.Box ? other.Object.GetInParents<SupplyBox>() : null;
        return enemy is { IsHide: false } || box is { IsHide: false };
    }

    /// <summary>
    /// Hits an enemy for this weapon: the power in percent of the hero's attack, plus <paramref name="added"/> HP.
    /// </summary>
    protected void Hit(Enemy enemy, int power, int added = 0) =>
        enemy.EnemyHit(
            power,
            Object.Position,
            hitEffect,
            m_Info.repelCoefficent,
            m_Info.level,
            (int)m_Info.type,
            added
        );

    /// <summary>Hits what was touched, unless this object still spares it. True if it did.</summary>
    protected bool HitOnce(Collider other, int power)
    {
        if (!IsTarget(other, out var enemy, out var box) || CheckEnemy(other.Object, m_Info.attackInterval))
            return false;
        if (enemy != null)
            Hit(enemy, power);
        box?.Drop();
        return true;
    }

    /// <summary>Hits every enemy and crate within a radius, spared or not.</summary>
    protected void HitAround(float radius, int power)
    {
        var area = Area.Disc(Object.Position, radius);
        foreach (var enemy in EnemiesIn(area))
            Hit(enemy, power);
        BreakCrates(area);
    }

    /// <summary>
    /// The living enemies in an area. All damage objects share the list, and the next call refills it.
    /// </summary>
    protected List<Enemy> EnemiesIn(in Area area)
    {
        var (found, caught) = LiveBullets.Instance.Lists;
        caught.Clear();
        Space.Instance.Find(area, Layer.Enemy, found);
        foreach (var one in found)
            if (IsTarget(one, out var enemy, out _))
                caught.Add(enemy!);
        return caught;
    }

    /// <summary>Breaks the crates in an area. False if there were none.</summary>
    protected bool BreakCrates(in Area area)
    {
        var (found, _) = LiveBullets.Instance.Lists;
        Space.Instance.Find(area, Layer.Box, found);
        foreach (var one in found)
            if (IsTarget(one, out _, out var box))
                box!.Drop();
        return found.Count > 0;
    }

    /// <summary>Plays the sound of a hit, if it has one.</summary>
    public void PlayClip()
    {
        if (hitClip != null)
            Sounds.PlayerSoundEffect(hitClip, volume: 1);
    }
}
