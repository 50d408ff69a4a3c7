/*
 * Matches a built layout to its script classes by reflection, reporting mismatches through a fault
 * callback instead of throwing for them. Bind walks the fields of each script in a scope, lets
 * Fill look up the widgets of the same name, and then reports names that no field took up. Connect
 * is the separate entry for events: it splits a call written as text, finds the method with Find,
 * reads the argument with TryRead and hands a delegate to the widget. No state is kept between
 * calls; all of it lives in the scope and the scripts passed in.
 */
using System.Collections;
using System.Globalization;
using System.Reflection;

namespace Engine;

/// <summary>
/// Ties a layout to its classes: public fields get the widgets of their names, handlers the methods of theirs.
/// </summary>
static class Binder
{
    /// <summary>
    /// DeclaredOnly suits the loops in Fields and Find, which climb the base classes themselves:
    /// each step sees one class's members, so nothing inherited turns up twice. Find adds
    /// NonPublic, and climbing also reaches the private methods of base classes, which reflection
    /// leaves out of a derived type's members.
    /// </summary>
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly;

    /// <summary>
    /// Fills the widget fields of a scope's scripts, and reports every name that stands on one side only.
    /// </summary>
    public static void Bind(Maker.Scope scope, Action<string> fault)
    {
        // A scope without scripts has nothing to fill, and its names are no fault. The check also
        // guarantees that Scripts[0] exists for the message below.
        if (scope.Scripts.Count == 0)
            return;
        var wanted = new HashSet<string>();
        foreach (var (script, where) in scope.Scripts)
        foreach (var field in Fields(script.GetType()))
            if (WidgetOf(field.FieldType) is { } widget)
            {
                // Names are gathered from all scripts before any is reported as unused, since a
                // widget may belong to a field of a later script. Only fields of a widget type
                // count: a public int with the name of a widget still leads to a fault.
                wanted.Add(field.Name);
                Fill(scope, script, where, field, widget, fault);
            }
        foreach (var (name, _, where, alone) in scope.Named)
            if (!alone && !wanted.Contains(name))
                fault($"{where}: {scope.Scripts[0].Script.GetType().Name} has no public field {name}");
    }

    /// <summary>
    /// The fields of a class that a layout may fill: the public ones that are neither readonly nor NonSerialized.
    /// </summary>
    public static IEnumerable<FieldInfo> Fields(Type type)
    {
        // Climbs from the class itself up to, but not including, Component, so the engine's own
        // fields are never offered to a layout.
        for (var at = type; at != null && at != typeof(Component); at = at.BaseType)
            foreach (var field in at.GetFields(Own))
                if (!field.IsInitOnly && !field.IsDefined(typeof(NonSerializedAttribute)))
                    yield return field;
    }

    static bool IsWidget(Type type) =>
        type.IsAssignableTo(typeof(SceneObject)) || type.IsAssignableTo(typeof(Component));

    // The kind of widget that a field, list or array holds; null for numbers and the like.
    static Type? WidgetOf(Type type)
    {
        var one = type switch
        {
            { IsArray: true } => type.GetElementType()!,
            _ when IsList(type) => type.GetGenericArguments()[0],
            _ => type,
        };
        return IsWidget(one) ? one : null;
    }

    static bool IsList(Type type) => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>);

    /// <summary>
    /// The element itself wins over its components, and among those the first that fits; null means
    /// the widget is there but of another kind.
    /// </summary>
    static object? As(SceneObject element, Type type)
    {
        if (type.IsInstanceOfType(element))
            return element;
        foreach (var component in element.Components)
            if (type.IsInstanceOfType(component))
                return component;
        return null;
    }

    static void Fill(
        Maker.Scope scope,
        Component script,
        string where,
        FieldInfo field,
        Type widget,
        Action<string> fault
    )
    {
        // Those below the script come first: five tabs may each have their own "selectGo".
        var named = scope.Named.FindAll(one => one.Name == field.Name && script.Object.Holds(one.Element));
        // Nothing of that name below the script, so the whole scope is searched.
        if (named.Count == 0)
            named = scope.Named.FindAll(one => one.Name == field.Name);
        // An optional field keeps the value it has, and no fault is noted. This comes before the
        // list branch, so it holds for optional lists and arrays too.
        if (named.Count == 0 && IsOptional(field))
            return;
        var type = script.GetType().Name;
        // WidgetOf gave the element type, so a difference here means the field is an array or a
        // List.
        if (field.FieldType != widget)
        {
            // One row or grid of that name stands for its children.
            var members = named is [{ Element: Group group }] ? group.Children : [.. named.Select(one => one.Element)];
            // Members of the wrong kind are dropped, not kept as null: three children of which two
            // are Buttons give a Button array of length 2 and one fault. With no match at all the
            // field still gets an empty collection.
            var items = members.Select(one => As(one, widget)).Where(one => one != null).ToArray();
            if (named.Count == 0)
                fault($"{where}: no widget is called {field.Name}, which {type} lists");
            else if (items.Length < members.Count)
                fault($"{named[0].Where}: not all of {field.Name} are {widget.Name}, as {type} lists them");
            // Created with the runtime element type, because SetValue would refuse an object[] for
            // a field such as Button[].
            var array = Array.CreateInstance(widget, items.Length);
            for (var i = 0; i < items.Length; i++)
                array.SetValue(items[i], i);
            if (field.FieldType.IsArray)
                field.SetValue(script, array);
            else
            {
                var list = (IList)Activator.CreateInstance(field.FieldType)!;
                foreach (var item in array)
                    list.Add(item);
                field.SetValue(script, list);
            }
            return;
        }
        // When several widgets share the name, a single field takes the first.
        var found = named.Count > 0 ? As(named[0].Element, widget) : null;
        if (named.Count == 0)
            fault($"{where}: no widget is called {field.Name}, which {type} uses");
        else if (found == null)
            fault(
                $"{named[0].Where}: {field.Name} is a {named[0].Element.GetType().Name}, {type} needs a {widget.Name}"
            );
        field.SetValue(script, found ?? StandIn(script.Object, field.Name, widget));
    }

    // A field declared with "?" is for a widget that only some layouts of its class have.
    static bool IsOptional(FieldInfo field) =>
        new NullabilityInfoContext().Create(field).WriteState == NullabilityState.Nullable;

    // The screen goes on with something hidden in place of what is missing.
    static object? StandIn(SceneObject owner, string name, Type type)
    {
        // An element type that can be constructed is made as itself; for anything else a plain
        // Element serves, and may carry the wanted component. An abstract component type ends in
        // null.
        var element =
            type.IsAssignableTo(typeof(Element)) && !type.IsAbstract
                ? (Element)Activator.CreateInstance(type, nonPublic: true)!
                : new Element();
        element.Name = name;
        element.Shown = false;
        element.Free = true;
        element.SetParent(owner, keepWorldPlace: false);
        if (type.IsInstanceOfType(element))
            return element;
        return type is { IsAbstract: false } && type.IsAssignableTo(typeof(Component))
            ? element.Add((Component)Activator.CreateInstance(type, nonPublic: true)!)
            : null;
    }

    /// <summary>
    /// Ties a widget's event to a call such as "Btn_OnSelectClick(2)", on the nearest script above it that has that
    /// method.
    /// </summary>
    /// <param name="beyond">Where the search goes on when the layout itself has no such script.</param>
    /// <param name="happening">"click", "change" or "submit".</param>
    public static void Connect(
        Element element,
        SceneObject? beyond,
        string happening,
        string call,
        string where,
        Action<string> fault
    )
    {
        var open = call.IndexOf('(');
        // "Pick(2)" gives the name Pick and the text "2", "Pick()" gives an empty text, and "Pick"
        // gives null. The cases below rely on null meaning that no argument was written.
        var (name, given) = open < 0 ? (call, null) : (call[..open], call[(open + 1)..].TrimEnd(')').Trim());
        var (script, method) = Find(element, name);
        if (method == null)
            (script, method) = Find(beyond, name);
        if (method == null)
        {
            fault($"{where}: no class above has a method {name}");
            return;
        }

        var parameters = method.GetParameters();
        if (parameters.Length > 1)
        {
            fault($"{where}: {name} wants more than one thing");
            return;
        }
        // The delegate type follows the method: no parameter gives Action, one int gives
        // Action<int>. Creating it throws if the signature does not fit, so the parameter count
        // and the void return are checked first.
        var kind =
            parameters.Length == 0 ? typeof(Action) : typeof(Action<>).MakeGenericType(parameters[0].ParameterType);
        if (method.ReturnType != typeof(void))
        {
            fault($"{where}: {name} returns something");
            return;
        }
        var bound = method.CreateDelegate(kind, script);
        object? argument = null;
        if (parameters.Length == 1 && given != null && !TryRead(given, parameters[0].ParameterType, out argument))
        {
            fault($"{where}: {name} cannot take {given}");
            return;
        }
        switch (element, happening)
        {
            // A click carries no value of its own, so a method with a parameter needs one written
            // in the call. Otherwise the case falls through to the Button fault further down,
            // where parameters[0] is therefore sure to exist.
            case (Button button, "click") when parameters.Length == 0 || given != null:
                button.Bind(bound, argument);
                break;
            case (Toggle toggle, "change"):
                toggle.Bind(bound);
                break;
            case (SliderBar slider, "change"):
                slider.Bind(bound);
                break;
            case (InputField input, "change"):
                input.Bind(bound, onSubmit: null);
                break;
            case (InputField input, "submit"):
                input.Bind(onChange: null, bound);
                break;
            // Moved takes a plain Action, so a method with a parameter ends in the default fault.
            case (ScrollView view, "change") when bound is Action moved:
                view.Moved += moved;
                break;
            case (Button, "click"):
                fault($"{where}: {name} wants a {parameters[0].ParameterType.Name}: write {name}(...)");
                break;
            default:
                fault($"{where}: {element.GetType().Name} knows no {happening}");
                break;
        }
    }

    /// <summary>
    /// Nearest object first, then its components in order, then each class before its base. The
    /// search goes by name alone, so the first overload that reflection lists is taken.
    /// </summary>
    static (Component?, MethodInfo?) Find(SceneObject? from, string name)
    {
        for (var at = from; at != null; at = at.Parent)
            foreach (var script in at.Components)
                for (var type = script.GetType(); type != null && type != typeof(Component); type = type.BaseType)
                    if (
                        type.GetMethods(Own | BindingFlags.NonPublic).FirstOrDefault(method => method.Name == name) is
                        { } method
                    )
                        return (script, method);
        return default;
    }

    /// <summary>Reads a number, flag, word, member of an enumeration, or a list of them, as layouts write it.</summary>
    public static bool TryRead(string text, Type type, out object? value)
    {
        value = null;
        try
        {
            // Case is ignored here, unlike for the flags below, where "Yes" is refused.
            if (type.IsEnum)
                return Enum.TryParse(type, text, true, out value);
            if (type == typeof(bool))
            {
                value = text is "yes" or "true";
                return text is "yes" or "no" or "true" or "false";
            }
            if (type.IsArray || IsList(type))
            {
                var one = type.IsArray ? type.GetElementType()! : type.GetGenericArguments()[0];
                var list = (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(one))!;
                // Empty entries are skipped, so "1, 2,,3" reads as three numbers and an empty text
                // as an empty list. One unreadable word fails the whole list and leaves value
                // null.
                foreach (
                    var word in text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
                )
                    if (TryRead(word, one, out var item))
                        list.Add(item);
                    else
                        return false;
                value = list;
                if (!type.IsArray)
                    return true;
                var array = Array.CreateInstance(one, list.Count);
                list.CopyTo(array, 0);
                value = array;
                return true;
            }
            // The invariant culture makes "0.5" read alike under every system language. Text of
            // the wrong form, a number out of range (300 for a byte) or a type without conversion
            // throws, and the catch turns that into false.
            value = Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
            return true;
        }
        catch (Exception e) when (e is FormatException or InvalidCastException or OverflowException)
        {
            return false;
        }
    }
}
