using Engine;

namespace Game;

/// <summary>
/// Begins with the main scene: tells how long the start took, and consumes the purchases that the store still holds.
/// </summary>
public sealed class Launch : SceneSingle<Launch>
{
    protected override void FirstFrame()
    {
        var started = SavedDate.Read(Save.EnterLoadingTime) ?? Clock.Now;
        Analytics.DoStatistics_EnterGame((int)(Clock.Now - started).TotalSeconds);
        Delay.DelayInvoke(this, () => TAStatistic_Purchase(WriteOff()), 1, timeScale: true);
    }

    // The store keeps a payment that the server has not booked yet; that one is not written off.
    static List<GooglePurchase> WriteOff()
    {
        var pending = ConsumePending();
        return [.. pending.Except(KV.getPurchaseList<GooglePurchase>() ?? [])];
    }

    static List<GooglePurchase> ConsumePending()
    {
        var lists = KV.getPurchaseList<GooglePurchase>() ?? [];
        KV.Consume(lists);
        return lists;
    }

    static void TAStatistic_Purchase(List<GooglePurchase> lists)
    {
        foreach (var purchase in lists)
            if (GooglePurchase.OrderIdOf(purchase.purchaseData) is { } storeId)
                Analytics.DoStatistics_GoogleCheck(storeId);
    }

    /// <summary>The test panel's action: consumes the pending purchases and says how many there were.</summary>
    public void OnPurchaseClick() => Notices.Instance.Hint.Raise($"未消单数量：{ConsumePending().Count}");
}
