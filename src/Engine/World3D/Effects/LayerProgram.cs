using System.Linq.Expressions;
using static System.Linq.Expressions.Expression;

namespace Engine;

/// <summary>
/// What the formulas of a layer say about one of its pieces. A recipe names these fields as its keys.
/// </summary>
internal struct Piece
{
    /// <summary>The values that formulas can set; content/effects/README.md explains each.</summary>
    public float When,
        X,
        Y,
        Z,
        Width,
        Height,
        Turn,
        Alpha,
        Light,
        Run,
        Progress,
        Spread,
        Dashes,
        Time,
        Ink;
}

/// <summary>
/// The formulas of one layer, which become one compiled method: a full battle works out thousands of pieces a frame.
/// </summary>
internal sealed class LayerProgram(List<(ParameterExpression Name, Expression Formula)> lets)
{
    /// <summary>
    /// Works out one piece. The letters are the formulas' own: k the share of the life, t the seconds, i the copy, n
    /// the copies, r the size.
    /// </summary>
    /// <param name="piece">Holds the usual values; those for which the layer has a formula are replaced.</param>
    /// <param name="item">Tells pieces apart: each has chances c1 to c9 of its own.</param>
    public delegate void Compiled(ref Piece piece, float k, float t, float i, float n, float r, int item);

    static readonly ParameterExpression piece = Parameter(typeof(Piece).MakeByRefType());
    static readonly ParameterExpression[] given =
    [
        .. "ktinr".Select(name => Parameter(typeof(float), name.ToString())),
    ];
    static readonly ParameterExpression item = Parameter(typeof(int));
    static readonly Func<int, float> chance = Hash.Unit;

    readonly List<Expression> steps = [];
    int letsNeeded;

    /// <summary>Adds a value that the following layers of the effect can use.</summary>
    public void Let(string name, string formula) =>
        lets.Add((Variable(typeof(float), name), Formula.Parse(formula, Find)));

    /// <summary>Gives one field of <see cref="Piece"/> a formula.</summary>
    public void Set(string key, string formula)
    {
        var field =
            typeof(Piece)
                .GetFields()
                .FirstOrDefault(field => field.Name.Equals(key, StringComparison.OrdinalIgnoreCase))
            ?? throw new RecipeError($"a layer has no '{key}'");
        steps.Add(Assign(Field(piece, field), Formula.Parse(formula, Find)));
    }

    Expression Find(string name)
    {
        if (name is ['c', >= '1' and <= '9'])
            return Call(chance.Method, Add(Multiply(item, Constant(10)), Constant(name[1] - '0')));
        if (given.FirstOrDefault(value => value.Name == name) is { } known)
            return known;
        int let = lets.FindIndex(let => let.Name.Name == name);
        if (let < 0)
            throw new RecipeError($"no value '{name}'");
        // A let may rest on earlier ones, so a layer works out all up to the last that it names.
        letsNeeded = Math.Max(letsNeeded, let + 1);
        return lets[let].Name;
    }

    /// <summary>Compiles the layer's formulas into one method.</summary>
    public Compiled Compile()
    {
        var needed = lets[..letsNeeded];
        var body = Block(
            needed.Select(let => let.Name),
            [.. needed.Select(let => Assign(let.Name, let.Formula)), .. steps, Empty()]
        );
        return Lambda<Compiled>(body, [piece, .. given, item]).Compile();
    }
}
