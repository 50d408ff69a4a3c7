using System.Numerics;
using Engine;

namespace Game;

// A chest that a boss left in a box stage. It rests a while, then flies to its place in the HUD.
public sealed class StageBoxFly : Component
{
    const float Rest = 5,
        moveSpeed = 60,
        Near = 0.5f;

    bool isMove;
    int slot;

    protected override FrameGroup Group => FrameGroup.Drops;

    public void InitData(int index)
    {
        isMove = false;
        slot = index;
        After(Rest, () => isMove = true);
    }

    protected override void Frame()
    {
        if (!isMove)
            return;
        if (!CameraFollow.Instance.Eye.ToGround(BattleScreens.BoxSlot(slot), out var target))
            target = Object.Position;
        target.Y = 1;
        var way = target - Object.Position;
        if (way.Length() > MathF.Max(Near, moveSpeed * Clock.Delta))
        {
            Object.Position += Vector3.Normalize(way) * moveSpeed * Clock.Delta;
            return;
        }
        isMove = false;
        BattleScreens.AddBossBox();
        Pool.RecycleObject(Object);
    }
}
