using Engine;

namespace Game;

// What crosses the bridge as JSON, by these names and in this order.

/// <summary>What the publisher is told about a level.</summary>
public enum LevelStatus
{
    Start = 0,
    Success = 1,
    Fail = 2,
}

/// <summary>A request to the store.</summary>
public sealed class PayParams
{
    /// <summary>The product, see <see cref="Protocol.StoreProductId"/>.</summary>
    public string alias = "";
    public string orderId = "";
}

/// <summary>A payment as some store holds it.</summary>
public interface IPurchase;

/// <summary>A payment that the store holds until the game consumes it.</summary>
/// <param name="purchaseData">The receipt: a JSON text with the store's "orderId".</param>
public sealed record GooglePurchase(string signature, string purchaseData) : IPurchase
{
    /// <summary>The store's own number of the payment in a receipt; null when the text names none.</summary>
    public static string? OrderIdOf(string purchaseData) =>
        Json.TryParse(purchaseData, out var receipt) && receipt.Has("orderId") ? receipt["orderId"].Text : null;
}

/// <summary>A player as some publisher wants to know him.</summary>
public interface IRoleInfo;

/// <summary>What the publisher may be told about a player.</summary>
public sealed class PellumUserInfo : IRoleInfo
{
    public string? roletype;
    public string serverID = "";
    public string serverName = "";
    public string gameRoleName = "";
    public string gameRoleID = "";
    public string gameRoleBalance = "";
    public string vipLevel = "0";
    public string gameRoleLevel = "";
    public string partyName = "";
    public string roleCreateTime = "";
    public string partyId = "";
    public string gameRoleGender = "";
    public string gameRolePower = "1";
    public string partyRoleId = "";
    public string partyRoleName = "";
    public string professionId = "";
    public string profession = "";
    public string friendlist = "";
    public string chapter = "";
    public string pointValue = "1";
}
