using Engine;

namespace Game;

/// <summary>
/// One feature's part of the account. The server decides: its replies replace what a model holds, and what the player
/// does in between is booked once the server has accepted it. A loader begins with the reply's record, so a bad reply
/// changes nothing.
/// </summary>
public abstract class Model<T> : Single<T>
    where T : Model<T>, new()
{
    // Much of it was read from the local save when it was made.
    protected override void Made() => EventManager.Instance.OnNewSave.Add(Forget);

    /// <summary>The game's log.</summary>
    protected static Log Log => World.Current.Log;

    /// <summary>The device's local time.</summary>
    protected static DateTime Now => World.Current.Clock.Now;

    /// <summary>Has the main window look at every red point again.</summary>
    protected static void RefreshRedPoints() => EventManager.Instance.OnMainRedPointRefreshEvent.Raise();

    /// <summary>Sets a user property of the analytics.</summary>
    protected static void Report(string property, object value) =>
        Analytics.UserSet(UserSetType.UserSet, property, value);

    /// <summary>Adds money in whole cents, so that sums of prices reach the amounts that rewards ask for.</summary>
    protected static float AddPrice(float sum, float price) => MathF.Round(sum + price, 2);

    /// <summary>Changes a balance without letting it fall below 0 or overflow.</summary>
    protected static int Add(int balance, int change) => (int)Math.Clamp((long)balance + change, 0, int.MaxValue);
}
