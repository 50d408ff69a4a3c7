using System.Diagnostics.CodeAnalysis;
using System.Runtime.InteropServices;

namespace Engine;

// A thing of the scene: a name, a place, children, and the components that make it behave.
public partial class SceneObject
{
    [NonSerialized]
    internal readonly List<SceneObject> children = [];

    [NonSerialized]
    internal readonly List<Component> components = [];

    [NonSerialized]
    bool isActive,
        shown = true;

    [NonSerialized]
    internal int life; // one more each time it is given back to its pool, also with a parent

    public SceneObject() { }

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

    public string Name { get; set; } = "";
    public int Layer { get; set; }

    [field: NonSerialized]
    public SceneObject? Parent { get; private set; }
    public IReadOnlyList<SceneObject> Children => children;
    public IReadOnlyList<Component> Components => components;

    // A destroyed object counts as missing at once; code may keep dead references and skips them.
    [field: NonSerialized]
    public bool Exists { get; private set; } = true;

    // Given back to its pool, but for a moment not yet free: no frames, no contacts, no picture.
    [field: NonSerialized]
    public bool IsRecycled { get; internal set; }

    // Active in the whole tree. Setting it changes only the own flag.
    public bool IsActive => isActive;

    // The own flag, whatever the parents say.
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

    public void Show()
    {
        if (!Exists || shown)
            return;
        shown = true;
        if (Parent == null || Parent.isActive)
            Activate();
    }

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

    // For kinds of objects that keep books of their own about what is visible.
    protected virtual void OnShown() { }

    protected virtual void OnHidden() { }

    protected virtual void OnOrderChanged() { }

    public T Add<T>()
        where T : Component, new() => Add(new T());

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

    public T? Get<T>()
        where T : class
    {
        foreach (var component in CollectionsMarshal.AsSpan(components))
            if (component is T found)
                return found;
        return this as T;
    }

    public T? GetInParents<T>()
        where T : class
    {
        for (var o = this; o != null; o = o.Parent)
            if (o.Get<T>() is { } found)
                return found;
        return null;
    }

    // Itself, or something anywhere below it.
    public bool Holds(SceneObject? thing)
    {
        while (thing != null && thing != this)
            thing = thing.Parent;
        return thing != null;
    }

    // Hidden ones included; parents before children.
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

    // A child by name, or by a path of names with slashes; hidden ones included.
    public SceneObject? Find(string path)
    {
        var at = this;
        foreach (var name in path.Split('/'))
            if ((at = at.children.Find(child => child.Name == name)) == null)
                return null;
        return at;
    }

    // The first of that name anywhere below.
    public SceneObject? FindDeep(string name)
    {
        foreach (var child in children)
            if ((child.Name == name ? child : child.FindDeep(name)) is { } found)
                return found;
        return null;
    }

    public void SetParent(SceneObject? parent, bool keepWorldPlace = true)
    {
        if (parent == Parent)
            return;
        var (place, turn) = (Position, Rotation);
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

    public void SetFirst() => SiblingIndex = 0;

    public void SetLast() => SiblingIndex = int.MaxValue;

    // Gone at once for everybody who asks.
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
        World.Current.Ended(this);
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

public static class SceneObjectTests
{
    // One question for "none", "destroyed" and "there".
    public static bool IsThere([NotNullWhen(true)] this SceneObject? thing) => thing is { Exists: true };

    public static bool IsThere([NotNullWhen(true)] this Component? part) => part is { Exists: true };
}
