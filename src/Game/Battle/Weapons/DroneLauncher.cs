using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Circles a centre and sends volleys of missiles in high arches. It is no weapon that can be gained.
/// </summary>
public sealed class DroneLauncher : AbstractLauncher
{
    public SceneObject? targetPos,
        targetTf,
        missile; // what it circles, what it shoots at, and with what
    public float speed = 200,
        distance = 5; // degrees a second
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
