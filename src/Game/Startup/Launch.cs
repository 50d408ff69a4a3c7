using Engine;

namespace Game;

// Begins with the main scene: tells how long the start took, and closes the books on purchases that the store still holds.
public sealed class Launch : SceneSingle<Launch>
{
    protected override void FirstFrame()
    {
        var started = SavedDate.Read(Save.EnterLoadingTime) ?? Clock.Now;
        Analytics.DoStatistics_EnterGame((int)(Clock.Now - started).TotalSeconds);
        After(
            1,
            () =>
            {
                var lists = KV.Instance.Store.getPurchaseList();
                KV.Instance.Store.Consume(lists);
                TAStatistic_Purchase(lists);
            }
        );
    }

    static void TAStatistic_Purchase(List<GooglePurchase> lists)
    {
        foreach (var purchase in lists)
            if (Json.TryParse(purchase.purchaseData, out var receipt) && receipt.Has("orderId"))
                Analytics.DoStatistics_GoogleCheck(receipt["orderId"].Text);
    }

    // From the test panel.
    public void OnPurchaseClick()
    {
        var lists = KV.Instance.Store.getPurchaseList();
        Notices.Instance.Toast.Raise($"未消单数量：{lists.Count}");
        KV.Instance.Store.Consume(lists);
    }
}
