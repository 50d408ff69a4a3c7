using System.Reflection;

namespace Tests;

/// <summary>Reads what a class keeps to itself. For the harness only: a test asks what a player can see.</summary>
static class Inside
{
    public const BindingFlags Fields = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>The field behind a property goes by the property's name.</summary>
    public static string NameOf(FieldInfo field) => field.Name.TrimStart('<').Split('>')[0];

    public static T Field<T>(object of, string name)
    {
        for (var type = of.GetType(); type != null; type = type.BaseType)
            if (type.GetField(name, Fields) is { } field)
                return (T)field.GetValue(of)!;
        throw new MissingFieldException(of.GetType().Name, name);
    }
}
