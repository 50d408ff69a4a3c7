using System.Globalization;
using Engine;

namespace Game;

/// <summary>Starts attribution and reports what purchases brought in. It is silent while analytics is off.</summary>
public sealed class AppsFlyerControl : Service<AppsFlyerControl>, IConversionListener
{
    public string devKey = Build.AttributionKey;
    public string appID = "";
    public bool isDebug = true;
    public bool getConversionData = true;

    static IAttribution Attribution => LocalSdk.Instance.Attribution;

    /// <summary>Starts attribution under the name by which analytics knows this installation.</summary>
    public void InitData()
    {
        var analytics = LocalSdk.Instance.Analytics;
        analytics.ShareIdentity();
        Attribution.Start(new(analytics.DistinctId, isDebug, devKey, appID, getConversionData ? this : null));
        World.Log.Info("EnableThirdPartySharing....");
    }

    /// <summary>Reports a delivered purchase by its price in US dollars.</summary>
    public void SendEvent(string af_revenue) =>
        SendEvent("af_purchase", new() { ["af_currency"] = "USD", ["af_revenue"] = af_revenue });

    public void SendEvent(string eventName, Dictionary<string, object> eventValues)
    {
        if (Build.isOpenTAStatistics)
            Attribution.Send(eventName, [.. eventValues.Select(value => (value.Key, Text(value.Value)))]);

        static string Text(object value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
    }

    public void onConversionDataSuccess(string conversionData) =>
        World.Log.Info($"onConversionDataSuccess {conversionData}");

    public void onConversionDataFail(string error) => World.Log.Info($"onConversionDataFail {error}");

    public void onAppOpenAttribution(string attributionData) =>
        World.Log.Info($"onAppOpenAttribution {attributionData}");

    public void onAppOpenAttributionFailure(string error) => World.Log.Info($"onAppOpenAttributionFailure {error}");
}
