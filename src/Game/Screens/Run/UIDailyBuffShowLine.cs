using Engine;

namespace Game;

// The same with what it does in words.
public sealed class UIDailyBuffShowLine : UIDailyBuffShowItem
{
    public Label destribe;

    public override void InitData(int entryId)
    {
        base.InitData(entryId);
        destribe.TextId = Config._entryConfig.GetInfo(entryId)?.desId ?? 0;
    }
}
