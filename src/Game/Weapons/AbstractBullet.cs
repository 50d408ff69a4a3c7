using Engine;
using Tables;

namespace Game;

// Anything of the hero's side that hurts enemies: a shot, a blade, a burst, an area.
public abstract class AbstractBullet : Body
{
    // Until when this object spares a target that it has hit.
    public readonly record struct WeaponAttackCd(SceneObject obj, double time);

    public string? hitEffect;
    public string? hitClip;
    public WeaponSkillInfo m_Info = null!;
    public PetAtkSkillInfo? m_AtkInfo;                       // of a pet's shots
    public readonly List<WeaponAttackCd> weaponObjList = [];

    protected override FrameGroup Group => FrameGroup.Shots;

    protected override void Enabled()
    {
        weaponObjList.Clear();
        LiveBullets.Instance.Add(this);
    }

    protected override void Disabled() => LiveBullets.Instance.Remove(this);

    // An attribute went up while this is in flight.
    public virtual void OnRefreshInfo(Enums.AttributeType type) { }

    protected override void Frame()
    {
        if (GameManager.Instance.isPlaying) UpdateWeaponObject();
    }

    public void UpdateWeaponObject()
    {
        for (var i = weaponObjList.Count - 1; i >= 0; i--)
            if (weaponObjList[i].time < Clock.GameTime || !weaponObjList[i].obj.Exists) weaponObjList.RemoveAt(i);
    }

    // True while the target is spared; else it is spared from now on, and the caller hits.
    public bool CheckEnemy(SceneObject? go, float intervalF)
    {
        if (go == null) return false;
        foreach (var spared in weaponObjList)
            if (spared.obj == go) return true;
        weaponObjList.Add(new(go, Clock.GameTime + intervalF));
        return false;
    }

    public void PlayClip()
    {
        if (hitClip != null) SoundSys.Instance.PlayerSoundEffect(hitClip, 1);
    }
}
