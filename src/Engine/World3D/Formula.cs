namespace Engine;

// A small sum in a recipe, such as 1.1*(1-k)+.15, kept as steps for a stack. No allocation when it is worked out.
internal sealed class Formula
{
    enum Op : byte
    {
        Constant,
        Variable,
        Chance,
        Add,
        Subtract,
        Multiply,
        Divide,
        Remainder,
        Less,
        More,
        Negate,
        Sin,
        Cos,
        Sqrt,
        Abs,
        Floor,
        Frac,
        Min,
        Max,
        Pow,
        Mix,
        Smooth,
        Screen,
    }

    readonly record struct Step(Op Op, float Value);

    static readonly Dictionary<string, (Op Op, int Arguments)> functions = new()
    {
        ["sin"] = (Op.Sin, 1),
        ["cos"] = (Op.Cos, 1),
        ["sqrt"] = (Op.Sqrt, 1),
        ["abs"] = (Op.Abs, 1),
        ["floor"] = (Op.Floor, 1),
        ["frac"] = (Op.Frac, 1),
        ["min"] = (Op.Min, 2),
        ["max"] = (Op.Max, 2),
        ["pow"] = (Op.Pow, 2),
        ["mix"] = (Op.Mix, 3),
        ["smooth"] = (Op.Smooth, 3),
        ["screen"] = (Op.Screen, 1),
    };

    readonly Step[] steps;
    readonly float constant;

    Formula(Step[] steps)
    {
        this.steps = steps;
        if (steps is [{ Op: Op.Constant }])
            constant = steps[0].Value;
    }

    public static Formula Of(float value) => new([new Step(Op.Constant, value)]);

    // Names of variables give their places in the span that At reads.
    public static Formula Parse(string text, Func<string, int> variable)
    {
        var parser = new Parser(text, variable);
        return new Formula(parser.All());
    }

    // Item tells several of a kind apart: each has chances c1 to c9 of its own.
    public float At(ReadOnlySpan<float> variables, int item)
    {
        if (steps.Length == 1 && steps[0].Op == Op.Constant)
            return constant;
        Span<float> stack = stackalloc float[16];
        int top = -1;
        foreach (var (op, value) in steps)
            switch (op)
            {
                case Op.Constant:
                    stack[++top] = value;
                    break;
                case Op.Variable:
                    stack[++top] = variables[(int)value];
                    break;
                case Op.Chance:
                    stack[++top] = Hash.Unit(item * 10 + (int)value);
                    break;
                case Op.Add:
                    top--;
                    stack[top] += stack[top + 1];
                    break;
                case Op.Subtract:
                    top--;
                    stack[top] -= stack[top + 1];
                    break;
                case Op.Multiply:
                    top--;
                    stack[top] *= stack[top + 1];
                    break;
                case Op.Divide:
                    top--;
                    stack[top] /= stack[top + 1];
                    break;
                case Op.Remainder:
                    top--;
                    stack[top] %= stack[top + 1];
                    break;
                case Op.Less:
                    top--;
                    stack[top] = stack[top] < stack[top + 1] ? 1 : 0;
                    break;
                case Op.More:
                    top--;
                    stack[top] = stack[top] > stack[top + 1] ? 1 : 0;
                    break;
                case Op.Negate:
                    stack[top] = -stack[top];
                    break;
                case Op.Sin:
                    stack[top] = MathF.Sin(stack[top]);
                    break;
                case Op.Cos:
                    stack[top] = MathF.Cos(stack[top]);
                    break;
                case Op.Sqrt:
                    stack[top] = MathF.Sqrt(MathF.Max(0, stack[top]));
                    break;
                case Op.Abs:
                    stack[top] = MathF.Abs(stack[top]);
                    break;
                case Op.Floor:
                    stack[top] = MathF.Floor(stack[top]);
                    break;
                case Op.Frac:
                    stack[top] -= MathF.Floor(stack[top]);
                    break;
                case Op.Min:
                    top--;
                    stack[top] = MathF.Min(stack[top], stack[top + 1]);
                    break;
                case Op.Max:
                    top--;
                    stack[top] = MathF.Max(stack[top], stack[top + 1]);
                    break;
                case Op.Pow:
                    top--;
                    stack[top] = MathF.Pow(MathF.Max(0, stack[top]), stack[top + 1]);
                    break;
                case Op.Mix:
                    top -= 2;
                    stack[top] += (stack[top + 1] - stack[top]) * stack[top + 2];
                    break;
                case Op.Smooth:
                    top -= 2;
                    float t = Math.Clamp((stack[top + 2] - stack[top]) / (stack[top + 1] - stack[top]), 0, 1);
                    stack[top] = t * t * (3 - 2 * t);
                    break;
                // How a direction on the ground lies in the picture.
                case Op.Screen:
                    stack[top] = MathF.Atan2(.86f * MathF.Sin(stack[top]), MathF.Cos(stack[top]));
                    break;
            }
        return stack[0];
    }

    ref struct Parser(string text, Func<string, int> variable)
    {
        readonly List<Step> steps = [];
        int at = 0,
            depth = 0;

        public Step[] All()
        {
            Comparison();
            return at == text.Length ? [.. steps] : throw new RecipeError($"'{text}' goes wrong at '{text[at..]}'");
        }

        void Push(Op op, float value = 0)
        {
            steps.Add(new Step(op, value));
            if (op <= Op.Chance && ++depth > 16)
                throw new RecipeError($"'{text}' is too deep");
        }

        bool Take(char sign)
        {
            if (at >= text.Length || text[at] != sign)
                return false;
            at++;
            return true;
        }

        void Two(Op op)
        {
            depth--;
            Push(op);
        }

        void Comparison()
        {
            Sum();
            if (Take('<'))
            {
                Sum();
                Two(Op.Less);
            }
            else if (Take('>'))
            {
                Sum();
                Two(Op.More);
            }
        }

        void Sum()
        {
            Product();
            while (true)
                if (Take('+'))
                {
                    Product();
                    Two(Op.Add);
                }
                else if (Take('-'))
                {
                    Product();
                    Two(Op.Subtract);
                }
                else
                    return;
        }

        void Product()
        {
            Value();
            while (true)
                if (Take('*'))
                {
                    Value();
                    Two(Op.Multiply);
                }
                else if (Take('/'))
                {
                    Value();
                    Two(Op.Divide);
                }
                else if (Take('%'))
                {
                    Value();
                    Two(Op.Remainder);
                }
                else
                    return;
        }

        void Value()
        {
            if (Take('-'))
            {
                Value();
                Push(Op.Negate);
                return;
            }
            if (Take('('))
            {
                Comparison();
                Close();
                return;
            }
            int start = at;
            while (at < text.Length && (char.IsAsciiLetterOrDigit(text[at]) || text[at] == '.'))
                at++;
            string word = text[start..at];
            if (word == "")
                throw new RecipeError($"'{text}' lacks a value");
            if (char.IsAsciiDigit(word[0]) || word[0] == '.')
                Push(Op.Constant, RecipeLine.Parse(word));
            else if (Take('('))
                Function(word);
            else if (word == "pi")
                Push(Op.Constant, MathF.PI);
            else if (word is ['c', >= '1' and <= '9'])
                Push(Op.Chance, word[1] - '0');
            else
                Push(Op.Variable, variable(word));
        }

        void Function(string name)
        {
            if (!functions.TryGetValue(name, out var function))
                throw new RecipeError($"no function '{name}'");
            for (int i = 0; i < function.Arguments; i++)
            {
                if (i > 0 && !Take(','))
                    throw new RecipeError($"'{name}' takes {function.Arguments} values");
                Comparison();
            }
            Close();
            depth -= function.Arguments - 1;
            Push(function.Op);
        }

        void Close()
        {
            if (!Take(')'))
                throw new RecipeError($"'{text}' lacks a ')'");
        }
    }
}
