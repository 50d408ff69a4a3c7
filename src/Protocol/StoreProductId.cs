namespace Protocol;

/// <summary>The name under which the store sells a row of the pay table.</summary>
public static class StoreProductId
{
    const string Prefix = "iap_";

    /// <summary>The product of a pay id, such as "iap_101".</summary>
    public static string Of(int payId) => Prefix + payId;

    /// <summary>The pay id of a product; null when its name ends in no number.</summary>
    public static int? PayIdOf(string product) =>
        int.TryParse(product.AsSpan(Math.Min(Prefix.Length, product.Length)), out var payId) ? payId : null;
}
