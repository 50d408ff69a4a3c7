/*
 * Turns a formula's text into an expression tree by recursive descent. Control runs from Whole
 * through Comparison, Sum and Product to Value, and each level gets its operands from the next, so
 * the depth of the calls decides what binds tighter. They share one position in the text, which
 * only moves forward, so an instance serves for one reading. Nothing skips spaces, so "1 + 2"
 * fails after the 1.
 */
using System.Linq.Expressions;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Reads a small sum in a recipe, such as 1.1*(1-k)+.15, as an expression that can be compiled.</summary>
/// <param name="variable">What a name stands for; throws for one that it does not know.</param>
internal sealed class Formula(string text, Func<string, Expression> variable)
{
    /// <summary>
    /// Only a delegate's Method is used, in a call without a target, so an entry must be a static
    /// method. Its parameter count decides how many arguments a formula must give.
    /// </summary>
    static readonly Dictionary<string, Delegate> functions = new()
    {
        ["sin"] = Wobble.Sin,
        ["cos"] = Wobble.Cos,
        ["sqrt"] = Root,
        ["abs"] = MathF.Abs,
        ["floor"] = MathF.Floor,
        ["frac"] = Fraction,
        ["min"] = float.MinNative,
        ["max"] = float.MaxNative,
        ["pow"] = Power,
        ["mix"] = float.Lerp,
        ["smooth"] = Smooth,
        ["screen"] = Screen,
    };

    int at;

    /// <summary>Reads a formula; <paramref name="variable"/> says what each name in it stands for.</summary>
    public static Expression Parse(string text, Func<string, Expression> variable) =>
        new Formula(text, variable).Whole();

    Expression Whole()
    {
        var whole = Comparison();
        // Text left over is an error. Comparisons do not chain, so "1<2<3" stops at "<3".
        return at == text.Length ? whole : throw new RecipeError($"'{text}' goes wrong at '{text[at..]}'");
    }

    Expression Comparison()
    {
        var left = Sum();
        if (Take('<'))
            return OneOrZero(Expression.LessThan(left, Sum()));
        // A comparison becomes 1 or 0 so that it can serve as a factor: (k<.5)*2 is 2 while k is
        // below .5, else 0.
        return Take('>') ? OneOrZero(Expression.GreaterThan(left, Sum())) : left;

        static Expression OneOrZero(Expression test) =>
            Expression.Condition(test, Expression.Constant(1f), Expression.Constant(0f));
    }

    Expression Sum()
    {
        // The sum so far becomes the left operand, so 5-2-1 is (5-2)-1 = 2.
        var sum = Product();
        while (true)
            if (Take('+'))
                sum = Expression.Add(sum, Product());
            else if (Take('-'))
                sum = Expression.Subtract(sum, Product());
            else
                return sum;
    }

    Expression Product()
    {
        var product = Value();
        while (true)
            if (Take('*'))
                product = Expression.Multiply(product, Value());
            else if (Take('/'))
                product = Expression.Divide(product, Value());
            else if (Take('%'))
                product = Expression.Call(((Delegate)Remainder).Method, product, Value());
            else
                return product;
    }

    Expression Value()
    {
        // The sign takes just one value, so -2*3 is (-2)*3, and 2*-3 can be read too.
        if (Take('-'))
            return Expression.Negate(Value());
        if (Take('('))
            return Closed(Comparison());
        int start = at;
        // Digits and letters run together: "2k" is one word and goes to the number reader, not 2
        // times k.
        while (at < text.Length && (char.IsAsciiLetterOrDigit(text[at]) || text[at] == '.'))
            at++;
        string word = text[start..at];
        if (word == "")
            throw new RecipeError($"'{text}' lacks a value");
        if (char.IsAsciiDigit(word[0]) || word[0] == '.')
            return Expression.Constant(RecipeLine.Parse(word));
        if (Take('('))
            return Closed(Function(word));
        // The constant is tried first, so a variable called pi is never asked for.
        return word == "pi" ? Expression.Constant(MathF.PI) : variable(word);
    }

    Expression Function(string name)
    {
        if (!functions.TryGetValue(name, out var function))
            throw new RecipeError($"no function '{name}'");
        var arguments = new Expression[function.Method.GetParameters().Length];
        for (int i = 0; i < arguments.Length; i++)
        {
            // Too few arguments fail here; one too many is left for Closed, which then misses its
            // bracket.
            if (i > 0 && !Take(','))
                throw new RecipeError($"'{name}' takes {arguments.Length} values");
            arguments[i] = Comparison();
        }
        return Expression.Call(function.Method, arguments);
    }

    /// <summary>
    /// C# evaluates the argument first, so the inner expression has been read by the time the
    /// bracket is looked for.
    /// </summary>
    Expression Closed(Expression inner) => Take(')') ? inner : throw new RecipeError($"'{text}' lacks a ')'");

    /// <summary>
    /// Moves on only when the sign matches, so callers can try one sign after another.
    /// </summary>
    bool Take(char sign)
    {
        if (at >= text.Length || text[at] != sign)
            return false;
        at++;
        return true;
    }

    /// <summary>
    /// A negative x counts as 0, which avoids NaN.
    /// </summary>
    static float Root(float x) => MathF.Sqrt(float.MaxNative(0, x));

    /// <summary>
    /// Rounds down, so -.25 gives .75.
    /// </summary>
    static float Fraction(float x) => x - MathF.Floor(x);

    /// <summary>
    /// Keeps the sign of x: -7 % 3 is -7 + 6 = -1.
    /// </summary>
    static float Remainder(float x, float by) => x - by * MathF.Truncate(x / by);

    static float Power(float x, float by) => MathF.Pow(float.MaxNative(0, x), by);

    /// <summary>
    /// With from above to it falls instead of rising: smooth(1,0,.25) has t = .75 and gives about
    /// .84.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static float Smooth(float from, float to, float x)
    {
        float t = float.ClampNative((x - from) / (to - from), 0, 1);
        return t * t * (3 - 2 * t);
    }

    // How a direction on the ground lies in the picture: atan2(.86 sin, cos), to a thousandth.
    static float Screen(float angle) => angle - .0753f * Wobble.Sin(2 * angle) + .0028f * Wobble.Sin(4 * angle);
}
