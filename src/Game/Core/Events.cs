using Engine;

namespace Game;

// Tells all who listen, in their order. One who fails is logged and keeps nobody else from hearing it.
public static class Events
{
    public static void Raise(this Action? told)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(told))
            World.Current.Call(listener);
    }

    // Without a closure: the battle raises these at every hit.
    public static void Raise<T>(this Action<T>? told, T value)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(told))
            try
            {
                listener(value);
            }
            catch (Exception problem)
            {
                World.Current.Log.Error(listener.Method.DeclaringType?.Name + "." + listener.Method.Name, problem);
            }
    }
}
