using Engine;

namespace Game;

// The only way to analytics. Off unless the build switches it on before the first use; then a call builds nothing.
// Each event has a method. Names and keys are written as the collector knows them, slips included.
public sealed partial class TAStatisticsControl : Single<TAStatisticsControl>
{
    readonly IAnalytics? service = Build.isOpenTAStatistics ? KV.Instance.Analytics : null;

    public void UserSet(UserSetType type, string eventName, object mes) => service?.UserSet(type, eventName, mes);

    static string Now => Common.TimeFormatConversion(World.Current.Clock.Now);
}
