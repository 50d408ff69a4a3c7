/*
 * Copies an object tree in two passes, so that references inside it can be redirected. Duplicate
 * first creates every object and component and notes each original with its twin in a map. Only
 * when the map is complete does CopyFields fill the twins, with Translate swapping each reference
 * to an original for its twin. Mend then lets the copies build what is their own, before the tree
 * is attached to a parent or adopted by the world.
 */
using System.Collections;
using System.Reflection;

namespace Engine;

// Copies of templates: the whole sub-tree, with references inside it pointing into the copy.
public partial class SceneObject
{
    /// <summary>
    /// Copies this object and all below it, as the last child of <paramref name="parent"/>. The copy is shown only if
    /// this object is.
    /// </summary>
    public SceneObject Clone(SceneObject? parent)
    {
        // Keys are compared by reference, so two originals that call themselves equal still get a
        // twin each.
        var copies = new Dictionary<object, object>(ReferenceEqualityComparer.Instance);
        var copy = Duplicate(copies);
        foreach (var (from, to) in copies)
            CopyFields(from, to, copies);
        // Must follow the field copying, since OnCloned may read any copied field.
        copy.Mend();
        if (parent != null)
            copy.Attach(parent);
        else
        {
            World.Current.Adopt(copy);
            copy.Changed();
            if (copy.shown)
                copy.Activate();
        }
        return copy;
    }

    SceneObject Duplicate(Dictionary<object, object> copies)
    {
        // Every kind of object and component needs a constructor without parameters, which may be
        // private; otherwise this throws. The constructor runs before the fields are overwritten.
        var copy = (SceneObject)Activator.CreateInstance(GetType(), nonPublic: true)!;
        copies[this] = copy;
        copy.shown = shown;
        foreach (var component in components)
        {
            var twin = (Component)Activator.CreateInstance(component.GetType(), nonPublic: true)!;
            twin.Object = copy;
            copy.components.Add(twin);
            copies[component] = twin;
        }
        foreach (var child in children)
        {
            var twin = child.Duplicate(copies);
            twin.Parent = copy;
            copy.children.Add(twin);
        }
        return copy;
    }

    /// <summary>
    /// Goes from parent to children, so an object's OnCloned runs before those of its children.
    /// </summary>
    void Mend()
    {
        stale = Parent != null;
        OnCloned();
        foreach (var child in children)
            child.Mend();
    }

    /// <summary>Is called on a fresh copy, for kinds of objects that must then build something of their own.</summary>
    protected virtual void OnCloned() { }

    /// <summary>
    /// The fields to copy for each type, kept because reflection is slow. The lock in Plan guards
    /// it.
    /// </summary>
    static readonly Dictionary<Type, FieldInfo[]> plans = [];

    // The fields that a copy takes over: all but those marked NonSerialized, which belong to one object's life.
    static FieldInfo[] Plan(Type type)
    {
        lock (plans)
        {
            if (plans.TryGetValue(type, out var plan))
                return plan;
            var fields = new List<FieldInfo>();
            // Climbs the base types one by one, because reflection does not return a base type's
            // private fields when asked for the derived type.
            for (var at = type; at != null && at != typeof(object); at = at.BaseType)
                fields.AddRange(
                    at.GetFields(
                            BindingFlags.Instance
                                | BindingFlags.Public
                                | BindingFlags.NonPublic
                                | BindingFlags.DeclaredOnly
                        )
                        .Where(field => !field.IsDefined(typeof(NonSerializedAttribute)))
                );
            return plans[type] = [.. fields];
        }
    }

    static void CopyFields(object from, object to, Dictionary<object, object> copies)
    {
        foreach (var field in Plan(from.GetType()))
            field.SetValue(to, Translate(field.GetValue(from), copies));
    }

    /// <summary>
    /// Binds handlers on copied objects to their twins. If a button in the tree and a manager
    /// outside it both listen, the copy calls the new button and the same manager. A lambda that
    /// captured local variables has a target of its own, which is not in the map, so it stays as it
    /// is.
    /// </summary>
    static Delegate? Translate(Delegate call, Dictionary<object, object> copies)
    {
        var calls = call.GetInvocationList();
        if (!calls.Any(one => one.Target != null && copies.ContainsKey(one.Target)))
            return call;
        return Delegate.Combine([
            .. calls.Select(one =>
                one.Target != null && copies.TryGetValue(one.Target, out var target)
                    ? Delegate.CreateDelegate(one.GetType(), target, one.Method)
                    : one
            ),
        ]);
    }

    static object? Translate(object? value, Dictionary<object, object> copies)
    {
        switch (value)
        {
            // A struct is copied as a whole; references inside it are not translated and still
            // point to the original's objects.
            case null or string or ValueType:
                return value;
            case Delegate call:
                return Translate(call, copies);
            case Array array:
                var copy = (Array)array.Clone();
                // Arrays of values need only the clone. Those with several dimensions are cloned
                // too, but their elements are not translated.
                if (copy.Rank == 1 && !copy.GetType().GetElementType()!.IsValueType)
                    for (var i = 0; i < copy.Length; i++)
                        copy.SetValue(Translate(copy.GetValue(i), copies), i);
                return copy;
            // Only List itself is rebuilt; a class derived from it falls through to the default.
            case IList list
                when value.GetType() is { IsGenericType: true } type
                    && type.GetGenericTypeDefinition() == typeof(List<>):
                var twin = (IList)Activator.CreateInstance(type)!;
                foreach (var item in list)
                    twin.Add(Translate(item, copies));
                return twin;
            case IDictionary map
                when value.GetType() is { IsGenericType: true } type
                    && type.GetGenericTypeDefinition() == typeof(Dictionary<,>):
                var other = (IDictionary)Activator.CreateInstance(type)!;
                // Keys are taken over as they are; only the values are translated.
                foreach (DictionaryEntry entry in map)
                    other.Add(entry.Key, Translate(entry.Value, copies));
                return other;
            default:
                // Objects of the tree become their twins. Anything else, other kinds of
                // collections included, is shared by original and copy.
                return copies.GetValueOrDefault(value, value);
        }
    }
}
