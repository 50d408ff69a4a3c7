using Engine;

namespace Game;

public interface IAttribution
{
    void Send(string eventName, params ReadOnlySpan<(string Key, string Value)> values);
}

// Nobody is told where a player came from; the log shows what would be.
public sealed class LogAttribution : IAttribution
{
    public void Send(string eventName, params ReadOnlySpan<(string Key, string Value)> values) =>
        World.Current.Log.Info(
            $"attribution: {eventName}{string.Concat(values.ToArray().Select(value => $" {value.Key}={value.Value}"))}"
        );
}
