namespace Game;

/// <summary>The store that takes real money on a phone.</summary>
public interface IStore
{
    /// <summary>The error of a purchase that the player has left.</summary>
    const string Cancelled = "User Cancel";

    /// <summary>Exactly one answer follows. Purchases of one product are answered in the order of asking.</summary>
    void Pay(string payAlias, Action<GooglePurchase> onPaySuccess, Action<string> onPayFail);

    /// <summary>What was paid and not yet consumed, also over a restart.</summary>
    List<GooglePurchase> getPurchaseList();

    /// <summary>Forgets purchases that were delivered.</summary>
    void Consume(List<GooglePurchase> purchases);

    /// <summary>Called at each start of the game.</summary>
    void Open();
}
