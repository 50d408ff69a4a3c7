using Engine;

namespace Game;

// What makes an enemy a boss: it comes in, walks about, chooses a skill, and may split at its death.
public sealed class BossBehavior : Component
{
    protected override FrameGroup Group => FrameGroup.Enemies;

    // After the enemy's own set-up.
    public void InitData() { }
    // How often it has split before: each time halves its size.
    public void SetCurDivideNum(int times) { }
}
