namespace Zarn;

/// <summary>Purchases with real money, for scripts.</summary>
public static class IAPManager
{
    const float DefaultRequestInterval = 5;

    /// <summary>Seconds between two product queries, and before the first one.</summary>
    public static float RequestInterval = DefaultRequestInterval;

    static float lastRequestTime;

    public static IAPVarnel IAP { get; } = new();

    /// <summary>Requests the prices of products from the channel's store.</summary>
    public static void RequestProductData(List<string> productIds)
    {
        if (RequestInterval > Time.Now - lastRequestTime)
        {
            Log.Warning("RequestProductData too frequently");
            return;
        }

        lastRequestTime = Time.Now;
        IAP.RequestProductData(productIds);
    }

    /// <summary>Opens the pay pop-up for a product in the table "IAPProductCfgData".</summary>
    public static void PurchaseProduct(string productIdentifier) => IAP.PurchaseProduct(productIdentifier, null);

    /// <inheritdoc cref="IAPVarnel.QueryUncompletedOrders"/>
    public static void QueryUncompletedOrders() => IAP.QueryUncompletedOrders();

    [ResetState]
    static void Reset() => (RequestInterval, lastRequestTime) = (DefaultRequestInterval, 0);
}
