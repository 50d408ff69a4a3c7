using Engine;
using Protocol;

namespace Game;

// The diamond packs, whose first purchase counts double.
public sealed partial class ShopDataMgr
{
    HashSet<int> doublePacks = [];

    /// <summary>Raised when the packs that count double have changed.</summary>
    public readonly Signal OnDiamondPacksAction = new();

    /// <summary>Takes from the server which packs still count double.</summary>
    public void LoadingDiamondData(Json reply)
    {
        doublePacks =
        [
            .. reply.As<DiamondDataListReply>().payList.Where(pack => pack.enableDouble).Select(pack => pack.payid),
        ];
        OnDiamondPacksAction.Raise();
    }

    /// <summary>Whether the next purchase of this pack brings twice its diamonds.</summary>
    public bool IsDoublePack(int payId) => doublePacks.Contains(payId);

    /// <summary>Books a bought pack, which counts double no longer.</summary>
    public void BuyDiamondPack(int payId)
    {
        doublePacks.Remove(payId);
        OnDiamondPacksAction.Raise();
    }
}
