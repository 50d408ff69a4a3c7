using Engine;

namespace Game;

/// <summary>
/// The only way to analytics, which is off unless the build switches it on before the first use. Each event has a
/// method. Names and keys are written as the collector knows them, slips included.
/// </summary>
public sealed partial class TAStatisticsControl : Single<TAStatisticsControl>
{
    // Start, end, crash, install, scene load and scene unload.
    const int AllAutomaticEvents = 243;

    readonly IAnalytics? service = Build.isOpenTAStatistics ? LocalSdk.Instance.Analytics : null;

    static string Now => Common.TimeFormatConversion(World.Current.Clock.Now);

    protected override void Made()
    {
        if (service == null)
            return;
        service.Start(
            new(Build.AnalyticsAppId, Build.AnalyticsUrl, Build.taMode, TimeZoneInfo.Local.Id, AllAutomaticEvents)
        );
        SDKControl.Instance.EnableThirdPartySharing();
        SetSuperProperties();
    }

    /// <summary>Sends an event, with the members of an object as its properties.</summary>
    public void Track(string eventName, object? properties = null) => service?.Track(eventName, properties);

    /// <summary>Changes the user property of that name.</summary>
    public void UserSet(UserSetType type, string eventName, object mes) => service?.UserSet(type, eventName, mes);
}
