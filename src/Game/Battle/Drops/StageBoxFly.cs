using System.Numerics;
using Engine;

namespace Game;

/// <summary>A chest that a boss left in a box stage. It rests a while, then flies to its place in the HUD.</summary>
public sealed class StageBoxFly : Component
{
    const float Rest = 5,
        moveSpeed = 60,
        Near = 0.5f;

    bool isMove;
    int target; // its slot in the HUD
    Vector3 targetPos; // the ground under that slot

    protected override FrameGroup Group => FrameGroup.Drops;

    /// <summary>Starts the chest's rest, after which it flies to the HUD's slot of this index.</summary>
    public void InitData(int index)
    {
        isMove = false;
        targetPos = Object.Position;
        target = index;
        After(Rest, () => isMove = true);
    }

    protected override void Frame()
    {
        if (!isMove)
            return;
        if (BattleCamera.Eye.ToGround(BattleScreens.BoxSlot(target), out var under))
            targetPos = under with { Y = 1 };
        var way = targetPos - Object.Position;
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
