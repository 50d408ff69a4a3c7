using System.Numerics;
using Engine;
using Tables;

namespace Game;

// Anything of the hero's side that hurts enemies: a shot, a blade, a burst, an area. What several of them do alike stands here.
public abstract class AbstractBullet : Body
{
    // Until when this object spares a target that it has hit.
    public readonly record struct WeaponAttackCd(SceneObject obj, double time);

    public string? hitEffect;
    public string? hitClip;

    [NonSerialized]
    public WeaponSkillInfo m_Info;

    [NonSerialized]
    public PetAtkSkillInfo? m_AtkInfo; // of a pet's shots

    [NonSerialized]
    public readonly List<WeaponAttackCd> weaponObjList = new(256);

    protected override FrameGroup Group => FrameGroup.Shots;

    protected static bool IsPlaying => GameState.IsPlaying;
    protected static SceneObject Hero => Player.Instance.Object;
    protected static WeaponAdditionStruct Perks => Player.Instance.m_WeaponStruct;

    protected override void Enabled()
    {
        weaponObjList.Clear();
        LiveBullets.Instance.Add(this);
    }

    protected override void Disabled() => LiveBullets.Instance.Remove(this);

    // An attribute went up while this is out.
    public virtual void OnRefreshInfo(Enums.AttributeType type)
    {
        if (m_AtkInfo == null)
            m_Info = Weapons.GetCurWeaponInfo(m_Info.type);
    }

    protected sealed override void Frame()
    {
        if (!IsPlaying || Clock.Delta == 0)
            return;
        UpdateWeaponObject();
        Live(Clock.Delta);
    }

    // A frame of its life, while the battle runs.
    protected virtual void Live(float seconds) { }

    protected void Recycle() => Pool.RecycleObject(Object);

    public void UpdateWeaponObject()
    {
        for (var i = weaponObjList.Count - 1; i >= 0; i--)
            if (weaponObjList[i].time < Clock.GameTime || !weaponObjList[i].obj.Exists)
                weaponObjList.RemoveAt(i);
    }

    // True while the target is spared; else it is spared from now on, and the caller hits.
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

    // The enemy or the crate that was touched, if it can still be hit.
    protected static bool IsTarget(Collider other, out Enemy? enemy, out SupplyBox? box)
    {
        enemy = other.Object.Layer == Layer.Enemy ? other.Object.GetInParents<Enemy>() : null;
        box = other.Object.Layer == Layer.Box ? other.Object.GetInParents<SupplyBox>() : null;
        return enemy is { IsHide: false } || box is { IsHide: false };
    }

    // "added" is in HP.
    protected void Hit(Enemy enemy, int power, Vector3 from, int added = 0) =>
        enemy.EnemyHit(power, from, hitEffect, m_Info.repelCoefficent, m_Info.level, (int)m_Info.type, added);

    // One hit on what was touched, unless this object still spares it.
    protected bool HitOnce(Collider other, int power)
    {
        if (!IsTarget(other, out var enemy, out var box) || CheckEnemy(other.Object, m_Info.attackInterval))
            return false;
        if (enemy != null)
            Hit(enemy, power, enemy.Object.Position);
        box?.Drop();
        return true;
    }

    // Everything within reach, whether it was just hit or not. A blast pushes away from its middle.
    protected void HitAround(float radius, int power)
    {
        var area = Area.Disc(Object.Position, radius);
        foreach (var enemy in EnemiesIn(area))
            Hit(enemy, power, Object.Position);
        BreakCrates(area);
    }

    // The list is everybody's: the next question refills it.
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

    // False when there were none.
    protected bool BreakCrates(in Area area)
    {
        var (found, _) = LiveBullets.Instance.Lists;
        Space.Instance.Find(area, Layer.Box, found);
        foreach (var one in found)
            if (IsTarget(one, out _, out var box))
                box!.Drop();
        return found.Count > 0;
    }

    public void PlayClip()
    {
        if (hitClip != null)
            Sounds.PlayerSoundEffect(hitClip, 1);
    }
}
