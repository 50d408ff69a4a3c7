using System.Text;
using Engine;

namespace Game;

public enum UserSetType
{
    UserSet = 0,
    UserSetOnce = 1,
    UserAdd = 2,
    UserUnset = 3,
}

// Properties are the members of an object, by name.
public interface IAnalytics
{
    void Track(string eventName, object? properties = null);

    // Counts once in the life of an installation.
    void TrackFirst(string eventName, object properties);
    void UserSet(UserSetType type, string property, object value);

    // Belong to every event from now on.
    void SetSuperProperties(object properties);
}

// One line of JSON for each call, in the player's own folder. Nothing leaves the machine.
public sealed class FileAnalytics : IAnalytics
{
    readonly string? path = Device.Instance.DataFolder is { } folder ? Path.Combine(folder, "analytics.log") : null;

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
        File.AppendAllText(path, line + "\n", Encoding.UTF8);
    }
}
