using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Protocol;

/// <summary>
/// What the store says about a payment: its own number for it, the product, and the role id of the account that paid.
/// Receipts of earlier versions name no payer. The game hands text and signature on as they came.
/// </summary>
public sealed record Receipt(string orderId, string productId, string? payer = null)
{
    /// <summary>
    /// The store also reports each payment itself: it posts a <see cref="StoreReport"/> to the server's address and this
    /// path, and is answered with a <see cref="StoreReportReply"/>.
    /// </summary>
    public const string ReportPath = "/store";

    /// <summary>The receipt as the JSON text that is signed.</summary>
    public string ToText() => JsonSerializer.Serialize(this);

    /// <summary>The store's signature of a receipt's text.</summary>
    public static string Sign(string purchaseData, string storeKey) =>
        Convert.ToBase64String(
            HMACSHA256.HashData(Encoding.UTF8.GetBytes(storeKey), Encoding.UTF8.GetBytes(purchaseData))
        );

    /// <summary>The receipt of a text, or null when the store did not sign it.</summary>
    public static Receipt? Verify(string purchaseData, string signature, string storeKey)
    {
        var expected = Encoding.ASCII.GetBytes(Sign(purchaseData, storeKey));
        if (!CryptographicOperations.FixedTimeEquals(expected, Encoding.UTF8.GetBytes(signature)))
            return null;
        try
        {
            return
                JsonSerializer.Deserialize<Receipt>(purchaseData)
                    is { orderId: { Length: > 0 }, productId: { } } receipt
                ? receipt
                : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}

/// <summary>What the store sends about a payment: the receipt's text, and its signature.</summary>
public sealed record StoreReport(string purchaseData, string signature);

/// <summary>Answers a <see cref="StoreReport"/>.</summary>
/// <param name="settled">Whether the purchase may be consumed.</param>
public sealed record StoreReportReply(bool settled = false);
