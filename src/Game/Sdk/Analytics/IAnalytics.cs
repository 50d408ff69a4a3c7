using Engine;

namespace Game;

/// <summary>How a user property is changed: set, set only the first time, added to, or removed.</summary>
public enum UserSetType
{
    UserSet = 0,
    UserSetOnce = 1,
    UserAdd = 2,
    UserUnset = 3,
}

/// <summary>What the analytics service is started with.</summary>
/// <param name="Mode">0 normal, 1 debug, 2 debug only.</param>
/// <param name="AutomaticEvents">One bit for each event that the service sends by itself.</param>
public sealed record AnalyticsStart(string AppId, string Endpoint, int Mode, string TimeZone, int AutomaticEvents);

/// <summary>The analytics service. Properties are the members of an object, by name.</summary>
public interface IAnalytics
{
    /// <summary>The service's own name for this installation.</summary>
    string DistinctId { get; }

    /// <summary>Starts the service.</summary>
    void Start(AnalyticsStart settings);

    /// <summary>Lets the attribution service know <see cref="DistinctId"/>.</summary>
    void ShareIdentity();

    /// <summary>Sends an event.</summary>
    void Track(string eventName, object? properties = null);

    /// <summary>Sends an event that counts once in the life of an installation.</summary>
    void TrackFirst(string eventName, object properties);

    /// <summary>Changes a property of the user.</summary>
    void UserSet(UserSetType type, string property, object value);

    /// <summary>Sets the properties that every later event carries.</summary>
    void SetSuperProperties(object properties);
}

/// <summary>Writes one line of JSON for each call into the player's own folder. Nothing leaves the machine.</summary>
public sealed class FileAnalytics : IAnalytics
{
    readonly string? path = Device.Instance.FileOf("analytics.log");

    public string DistinctId => Device.Instance.Id;

    public void Start(AnalyticsStart settings) => Write("start", "", settings);

    public void ShareIdentity() => Write("share", "attribution", DistinctId);

    public void Track(string eventName, object? properties) => Write("track", eventName, properties);

    public void TrackFirst(string eventName, object properties) => Write("track_first", eventName, properties);

    public void UserSet(UserSetType type, string property, object value) => Write(type.ToString(), property, value);

    public void SetSuperProperties(object properties) => Write("super", "", properties);

    void Write(string type, string name, object? value)
    {
        if (path == null)
            return;
        var line = Json.Write(
            new
            {
                time = SavedDate.Write(World.Current.Clock.Now),
                type,
                name,
                value,
            }
        );
        try
        {
            File.AppendAllText(path, line + "\n");
        }
        catch (Exception problem) when (SafeFile.IsDiskFault(problem))
        {
            World.Current.Log.Once($"analytics are dropped: {problem.Message}");
        }
    }
}
