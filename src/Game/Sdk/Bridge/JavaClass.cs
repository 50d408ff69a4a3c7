namespace Game;

/// <summary>
/// A handle on one of the publisher's classes. On a desktop <see cref="LocalSdk"/> plays all of them.
/// </summary>
sealed class JavaClass(string name)
{
    readonly LocalSdk.Class bound = LocalSdk.Instance.Classes[name];

    /// <summary>Returns the method's text, or null for a method without a result.</summary>
    public string? CallStatic(string method, params object?[] arguments) => bound(method, arguments);
}
