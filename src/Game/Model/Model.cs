using Engine;
using Tables;

namespace Game;

// One feature's part of the account. The server decides: its replies replace what a model holds, and what the player did
// since then is booked once the server has accepted it.
public abstract class Model<T> : Single<T>
    where T : Model<T>, new()
{
    protected static CommonInfo Settings => Config.GetCommonParam();
    protected static Log Log => World.Current.Log;
    protected static DateTime Now => World.Current.Clock.Now;

    // The main window asks every red point again.
    protected static void RefreshRedPoints() => EventManager.Instance.OnMainRedPointRefreshEvent.Raise();

    protected static void Report(string property, object value) =>
        Analytics.UserSet(UserSetType.UserSet, property, value);

    // Money in whole cents: sums of prices must reach the amounts that rewards ask for.
    protected static float AddPrice(float sum, float price) => MathF.Round(sum + price, 2);

    // A balance ends at 0 and at the largest number there is.
    protected static int Add(int balance, int change) => (int)Math.Clamp((long)balance + change, 0, int.MaxValue);
}
