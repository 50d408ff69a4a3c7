using System.Diagnostics.CodeAnalysis;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A thing of the scene: a name, a place, children, and the components that make it behave.</summary>
public partial class SceneObject
{
    /// <summary>The children as a list, for the engine's loops that must not allocate.</summary>
    [NonSerialized]
    internal readonly List<SceneObject> children = [];

    /// <summary>The components as a list, for the engine's loops that must not allocate.</summary>
    [NonSerialized]
    internal readonly List<Component> components = [];

    [NonSerialized]
    bool isActive,
        shown = true;

    /// <summary>
    /// Goes up each time that it, or a parent, is given back to a pool. What was started in an earlier life ends by
    /// this.
    /// </summary>
    [NonSerialized]
    internal int life;

    public SceneObject() { }

    /// <summary>Makes an object below a parent, or without one as a root of the scene.</summary>
    public SceneObject(string name, SceneObject? parent = null, bool active = true)
    {
        Name = name;
        shown = active;
        if (parent != null)
            Attach(parent);
        else
        {
            World.Current.Adopt(this);
            if (shown)
                Activate();
        }
    }

    /// <summary>What layouts, pools and the log call it. It need not be unique.</summary>
    public string Name { get; set; } = "";

    /// <summary>Its <see cref="Engine.Layer"/>, which decides what its collider can meet.</summary>
    public int Layer { get; set; }

    /// <summary>The object that it hangs on; null for a root.</summary>
    [field: NonSerialized]
    public SceneObject? Parent { get; private set; }

    /// <summary>The objects that hang on it, in their order.</summary>
    public IReadOnlyList<SceneObject> Children => children;

    /// <summary>Its components, in the order in which they were added.</summary>
    public IReadOnlyList<Component> Components => components;

    /// <summary>False from the moment that it is destroyed. Code may keep a reference to it and ask this.</summary>
    [field: NonSerialized]
    public bool Exists { get; private set; } = true;

    /// <summary>
    /// True while it has been given back to its pool but is not yet free: it gets no frames, meets nothing and is not
    /// drawn.
    /// </summary>
    [field: NonSerialized]
    public bool IsRecycled { get; internal set; }

    /// <summary>Whether it and all its parents are shown.</summary>
    public bool IsActive => isActive;

    /// <summary>Whether it is shown itself, whatever its parents are.</summary>
    public bool Shown
    {
        get => shown;
        set
        {
            if (value)
                Show();
            else
                Hide();
        }
    }

    /// <summary>Sets it shown. If its parents are too, its components are enabled before this returns.</summary>
    public void Show()
    {
        if (!Exists || shown)
            return;
        shown = true;
        if (Parent == null || Parent.isActive)
            Activate();
    }

    /// <summary>Sets it hidden, which disables the components of it and of all below it.</summary>
    public void Hide()
    {
        if (!shown)
            return;
        shown = false;
        if (isActive)
            Deactivate();
    }

    // Everything below is created before anything is enabled; parents first.
    void Activate()
    {
        Create();
        Enable();
    }

    void Create()
    {
        isActive = true;
        OnShown();
        for (var i = 0; i < components.Count && isActive; i++)
            Create(components[i]);
        for (var i = 0; i < children.Count && isActive; i++)
            if (children[i] is { shown: true, isActive: false } child)
                child.Create();
    }

    static void Create(Component component)
    {
        if (component.created)
            return;
        component.created = true;
        component.Register();
        World.Current.Call(component, static c => c.OnCreated());
    }

    void Enable()
    {
        for (var i = 0; i < components.Count && isActive; i++)
            Enable(components[i]);
        for (var i = 0; i < children.Count && isActive; i++)
            if (children[i].isActive)
                children[i].Enable();
    }

    static void Enable(Component component)
    {
        if (component.enabled || !component.created)
            return;
        component.enabled = true;
        World.Current.List(component);
        World.Current.Call(component, static c => c.OnEnabled());
    }

    void Deactivate()
    {
        isActive = false;
        OnHidden();
        for (var i = 0; i < components.Count; i++)
            Disable(components[i]);
        for (var i = 0; i < children.Count; i++)
            if (children[i].isActive)
                children[i].Deactivate();
    }

    static void Disable(Component component)
    {
        if (!component.enabled)
            return;
        component.enabled = false;
        component.StopRoutines();
        World.Current.Call(component, static c => c.OnDisabled());
    }

    /// <summary>Is called when it becomes active, for kinds of objects that keep track of what is visible.</summary>
    protected virtual void OnShown() { }

    protected virtual void OnHidden() { }

    protected virtual void OnOrderChanged() { }

    /// <summary>Adds a new component.</summary>
    public T Add<T>()
        where T : Component, new() => Add(new T());

    /// <summary>Adds a component. On an active object it is created and enabled at once.</summary>
    public T Add<T>(T component)
        where T : Component
    {
        component.Object = this;
        components.Add(component);
        if (isActive)
        {
            Create(component);
            Enable(component);
        }
        return component;
    }

    /// <summary>Its first component of this type, or else the object itself if it is one; else null.</summary>
    public T? Get<T>()
        where T : class
    {
        foreach (var component in CollectionsMarshal.AsSpan(components))
            if (component is T found)
                return found;
        return this as T;
    }

    /// <summary>Like <see cref="Get"/>, but goes on upwards through the parents.</summary>
    public T? GetInParents<T>()
        where T : class
    {
        for (var o = this; o != null; o = o.Parent)
            if (o.Get<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>Whether the thing is this object or lies anywhere below it.</summary>
    public bool Holds(SceneObject? thing)
    {
        while (thing != null && thing != this)
            thing = thing.Parent;
        return thing != null;
    }

    /// <summary>
    /// All components and objects of this type, here and below, hidden ones included. Parents come before their
    /// children.
    /// </summary>
    public IEnumerable<T> GetInChildren<T>()
        where T : class
    {
        foreach (var component in components)
            if (component is T found)
                yield return found;
        if (this is T self)
            yield return self;
        foreach (var child in children)
        foreach (var found in child.GetInChildren<T>())
            yield return found;
    }

    /// <summary>Finds a child by its name, or by a path of names with slashes. Hidden ones are found too.</summary>
    public SceneObject? Find(string path)
    {
        var at = this;
        foreach (var name in path.Split('/'))
            if ((at = at.children.Find(child => child.Name == name)) == null)
                return null;
        return at;
    }

    /// <summary>Finds the first object of that name anywhere below.</summary>
    public SceneObject? FindDeep(string name)
    {
        foreach (var child in children)
            if ((child.Name == name ? child : child.FindDeep(name)) is { } found)
                return found;
        return null;
    }

    /// <summary>Hangs it on another parent, as the last child; null makes it a root.</summary>
    public void SetParent(SceneObject? parent, bool keepWorldPlace = true)
    {
        if (parent == Parent)
            return;
        var place = Position;
        var turn = Rotation;
        Detach();
        if (parent != null)
            Attach(parent);
        else
        {
            World.Current.Adopt(this);
            Changed();
            if (shown && !isActive)
                Activate();
        }
        if (keepWorldPlace)
        {
            Position = place;
            Rotation = turn;
        }
    }

    void Attach(SceneObject parent)
    {
        Parent = parent;
        parent.children.Add(this);
        Changed();
        parent.OnOrderChanged();
        if (parent.isActive && shown && !isActive)
            Activate();
        else if (!parent.isActive && isActive)
            Deactivate();
    }

    void Detach()
    {
        if (Parent == null)
            World.Current.Release(this);
        else
        {
            Parent.children.Remove(this);
            Parent.OnOrderChanged();
        }
        Parent = null;
    }

    /// <summary>Its place among its parent's children, from 0. On a screen the later ones are drawn on top.</summary>
    public int SiblingIndex
    {
        get => Parent?.children.IndexOf(this) ?? 0;
        set
        {
            if (Parent == null)
                return;
            var siblings = Parent.children;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            Parent.OnOrderChanged();
        }
    }

    /// <summary>Makes it the first of its siblings.</summary>
    public void SetFirst() => SiblingIndex = 0;

    /// <summary>Makes it the last of its siblings.</summary>
    public void SetLast() => SiblingIndex = int.MaxValue;

    /// <summary>Destroys it and all below it, at once.</summary>
    public void Destroy()
    {
        if (!Exists)
            return;
        if (isActive)
            Deactivate();
        Detach();
        End();
    }

    void End()
    {
        Exists = false;
        World.Current.Ended();
        foreach (var component in components)
        {
            if (component.created)
                World.Current.Call(component, static c => c.OnDestroyed());
            component.Unregister();
        }
        foreach (var child in children.ToArray())
            child.End();
    }

    public override string ToString() => Name;
}

/// <summary>Asks references to objects that may be null or destroyed.</summary>
public static class SceneObjectTests
{
    /// <summary>Whether the reference is neither null nor destroyed.</summary>
    public static bool IsThere([NotNullWhen(true)] this SceneObject? thing) => thing is { Exists: true };
}
