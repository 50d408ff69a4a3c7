using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Circles a centre and sends volleys of missiles in high arches. It is no weapon that can be gained.
/// </summary>
public sealed class DroneLauncher : AbstractLauncher
{
    /// <summary>The object that it circles.</summary>
    public SceneObject? targetPos;

    /// <summary>The object that it shoots at.</summary>
    public SceneObject? targetTf;

    /// <summary>The template of what it shoots.</summary>
    public SceneObject? missile;

    /// <summary>How fast it circles, in degrees a second.</summary>
    public float speed = 200;

    /// <summary>The radius of its circle, in units.</summary>
    public float distance = 5;

    public float attactInterval = 3;
    public int missileNum = 1;
    Vector3 dir;
    double attactCd;

    public override void Prepare() { }

    public override void InitData() { }

    public override void LevelUp() { }

    public override void OnRefresh() { }

    protected override void FirstFrame()
    {
        if (targetPos.IsThere())
            dir = Object.Position - targetPos.Position;
    }

    protected override void Frame()
    {
        if (!GameState.IsPlaying || !targetPos.IsThere() || dir == default)
            return;
        var turn = speed * Clock.Delta;
        dir = Vector3.Normalize(dir).Turned(turn) * distance;
        Object.Position = targetPos.Position + dir;
        Object.Yaw += turn;
        if (Clock.GameTime < attactCd)
            return;
        attactCd = Clock.GameTime + attactInterval;
        GenerateMissile();
    }

    public void GenerateMissile()
    {
        if (!missile.IsThere() || !targetTf.IsThere())
            return;
        for (var i = 0; i < missileNum; i++)
        {
            var shot = missile.Clone(null);
            shot.Show();
            shot.Get<BezierMove>()?.InitInfo(Object.Position, targetTf.Position, shot.Destroy);
        }
    }
}
