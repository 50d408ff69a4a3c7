namespace Game;

// A payment that the store holds until the game consumes it. The data is the receipt, a JSON text with the store's "orderId".
public sealed record GooglePurchase(string signature, string purchaseData);

public interface IStore
{
    // Exactly one answer follows.
    void Pay(string payAlias, Action<GooglePurchase> onPaySuccess, Action<string> onPayFail);

    // What was paid and not yet consumed, also over a restart.
    List<GooglePurchase> getPurchaseList();
    void Consume(List<GooglePurchase> purchases);

    // At each start.
    void Open();
}
