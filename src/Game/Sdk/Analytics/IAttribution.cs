using Engine;

namespace Game;

/// <summary>Hears from the attribution service where a player came from.</summary>
public interface IConversionListener
{
    void onConversionDataSuccess(string conversionData);
    void onConversionDataFail(string error);
    void onAppOpenAttribution(string attributionData);
    void onAppOpenAttributionFailure(string error);
}

/// <summary>What the attribution service is started with.</summary>
public sealed record AttributionStart(
    string CustomerId,
    bool IsDebug,
    string DevKey,
    string AppId,
    IConversionListener? Listener
);

/// <summary>The service that credits installs and purchases to the advertising that brought them.</summary>
public interface IAttribution
{
    /// <summary>Starts the service.</summary>
    void Start(AttributionStart settings);

    /// <summary>Sends an event with its values.</summary>
    void Send(string eventName, params ReadOnlySpan<(string Key, string Value)> values);
}

/// <summary>Sends nothing anywhere: the log shows what would be sent.</summary>
public sealed class LogAttribution : IAttribution
{
    /// <summary>Nobody has come by an advertisement.</summary>
    public void Start(AttributionStart settings) =>
        World.Current.Post(() => settings.Listener?.onConversionDataSuccess("{}"));

    public void Send(string eventName, params ReadOnlySpan<(string Key, string Value)> values) =>
        World.Current.Log.Info(
            $"attribution: {eventName}{string.Concat(values.ToArray().Select(value => $" {value.Key}={value.Value}"))}"
        );
}
