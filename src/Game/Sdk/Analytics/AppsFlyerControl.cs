using Engine;

namespace Game;

// Reports what a delivered purchase brought in. Like all analytics it is silent when that is off.
public sealed class AppsFlyerControl : Single<AppsFlyerControl>
{
    public void SendEvent(string af_revenue)
    {
        if (Build.isOpenTAStatistics)
            KV.Instance.Attribution.Send("af_purchase", ("af_currency", "USD"), ("af_revenue", af_revenue));
    }
}
