using Engine;
using Tables;

namespace Game;

// Decides when, where and how many damage objects one weapon releases.
public abstract class AbstractLauncher : Component
{
    public Enums.WeaponType type;
    public int attackQueueId;                                // which of the hero's target lists it aims at
    public int curLevel = 1;
    protected WeaponSkillInfo info = null!;                  // a record of its own: others in flight keep theirs

    protected override FrameGroup Group => FrameGroup.Launchers;

    protected bool IsRed => curLevel >= 6;

    // The weapon was gained in this run.
    public abstract void InitData();

    public virtual void LevelUp() => OnRefresh();

    // An upgrade or a bonus changed the numbers.
    public virtual void OnRefresh()
    {
        info = WeaponSkillManager.Instance.GetCurWeaponInfo(type);
        curLevel = info.level;
    }
}
