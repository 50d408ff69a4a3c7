namespace Engine;

/// <summary>
/// Tells all who listen, in their order. One who fails is logged and keeps nobody else from hearing it.
/// Components listen with <see cref="Component.Hear"/>, which ends by itself.
/// </summary>
public abstract class SignalBase<TListener>
    where TListener : Delegate
{
    TListener? listeners;

    public void Add(TListener listener) => listeners = (TListener)Delegate.Combine(listeners, listener);

    public void Remove(TListener listener) => listeners = (TListener?)Delegate.Remove(listeners, listener);

    // The value travels beside a static lambda: the battle raises signals at every hit and must not allocate.
    protected void Tell<TValue>(TValue value, Action<TListener, TValue> tell)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            try
            {
                tell(listener, value);
            }
            catch (Exception problem)
            {
                World.Current.Log.Error(listener.Method.DeclaringType?.Name + "." + listener.Method.Name, problem);
            }
    }
}

public sealed class Signal : SignalBase<Action>
{
    public void Raise() => Tell(0, static (listener, _) => listener());
}

public sealed class Signal<T> : SignalBase<Action<T>>
{
    public void Raise(T value) => Tell(value, static (listener, value) => listener(value));
}

public sealed class Signal<T1, T2> : SignalBase<Action<T1, T2>>
{
    public void Raise(T1 first, T2 second) =>
        Tell((first, second), static (listener, values) => listener(values.first, values.second));
}
