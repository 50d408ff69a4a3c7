namespace Engine;

/// <summary>
/// Tells all who listen, in their order. One who fails is logged and keeps nobody else from hearing it.
/// Components listen with <see cref="Component.Hear"/>, which ends by itself.
/// </summary>
public abstract class SignalBase<TListener>
    where TListener : Delegate
{
    TListener? listeners;

    /// <summary>Adds a listener, which stays until it is removed.</summary>
    public void Add(TListener listener) => listeners = (TListener)Delegate.Combine(listeners, listener);

    /// <summary>Removes a listener. One that does not listen is ignored.</summary>
    public void Remove(TListener listener) => listeners = (TListener?)Delegate.Remove(listeners, listener);

    /// <summary>
    /// Hands a value to every listener. It travels beside a static lambda, because the battle raises signals at every
    /// hit and must not allocate.
    /// </summary>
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

/// <summary>A signal that carries nothing.</summary>
public sealed class Signal : SignalBase<Action>
{
    /// <summary>Tells every listener.</summary>
    public void Raise() => Tell(0, static (listener, _) => listener());
}

/// <summary>A signal that carries one value.</summary>
public sealed class Signal<T> : SignalBase<Action<T>>
{
    /// <summary>Tells every listener the value.</summary>
    public void Raise(T value) => Tell(value, static (listener, value) => listener(value));
}

/// <summary>A signal that carries two values.</summary>
public sealed class Signal<T1, T2> : SignalBase<Action<T1, T2>>
{
    /// <summary>Tells every listener the two values.</summary>
    public void Raise(T1 first, T2 second) =>
        Tell((first, second), static (listener, values) => listener(values.first, values.second));
}
