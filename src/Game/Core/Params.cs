using System.Numerics;

namespace Game;

/// <summary>A picture by its name or recipe, as a type of its own so that it does not travel as a text.</summary>
public readonly record struct SpriteName(string Name);

/// <summary>
/// The one value that a screen is shown with. Asking for another kind than it holds is a mistake and throws.
/// </summary>
public abstract class Params
{
    /// <summary>The whole number that this holds.</summary>
    public virtual int GetInt() => throw Wrong();

    /// <summary>The yes or no that this holds.</summary>
    public virtual bool GetBool() => throw Wrong();

    /// <summary>The text that this holds.</summary>
    public virtual string GetString() => throw Wrong();

    public virtual Vector3 GetVector3() => throw Wrong();

    /// <summary>The list or record that this holds.</summary>
    public virtual object? Getobject() => throw Wrong();

    /// <summary>The callback that this holds.</summary>
    public virtual Action? GetDel() => throw Wrong();

    public virtual SpriteName GetSprite() => throw Wrong();

    NotImplementedException Wrong() => new($"{GetType().Name} holds no such value");

    /// <summary>Holds one value of a kind.</summary>
    public abstract class AbsParams<T>(T val) : Params
    {
        protected readonly T mVal = val;
    }

    /// <summary>Carries a whole number.</summary>
    public sealed class Param_int(int val) : AbsParams<int>(val)
    {
        public override int GetInt() => mVal;
    }

    /// <summary>Carries a yes or no.</summary>
    public sealed class Param_bool(bool val) : AbsParams<bool>(val)
    {
        public override bool GetBool() => mVal;
    }

    /// <summary>Carries a text.</summary>
    public sealed class Param_string(string val) : AbsParams<string>(val)
    {
        public override string GetString() => mVal;
    }

    /// <summary>Carries a place or a direction.</summary>
    public sealed class Param_Vector3(Vector3 val) : AbsParams<Vector3>(val)
    {
        public override Vector3 GetVector3() => mVal;
    }

    /// <summary>Carries a list or a record.</summary>
    public sealed class Param_object(object? val) : AbsParams<object?>(val)
    {
        public override object? Getobject() => mVal;
    }

    /// <summary>Carries a callback.</summary>
    public sealed class Param_del(Action? val) : AbsParams<Action?>(val)
    {
        public override Action? GetDel() => mVal;
    }

    /// <summary>Carries a picture.</summary>
    public sealed class Param_Sprite(SpriteName val) : AbsParams<SpriteName>(val)
    {
        public override SpriteName GetSprite() => mVal;
    }

    /// <summary>The argument's own type chooses the carrier: a list or a record travels as an object.</summary>
    public static class Factory
    {
        /// <summary>Wraps a whole number, to be read with <see cref="GetInt"/>.</summary>
        public static Params Create(int val) => new Param_int(val);

        /// <summary>Wraps a yes or no, to be read with <see cref="GetBool"/>.</summary>
        public static Params Create(bool val) => new Param_bool(val);

        /// <summary>Wraps a text, to be read with <see cref="GetString"/>.</summary>
        public static Params Create(string val) => new Param_string(val);

        public static Params Create(Vector3 val) => new Param_Vector3(val);

        /// <summary>Wraps a list or a record, to be read with <see cref="Getobject"/>.</summary>
        public static Params Create(object? val) => new Param_object(val);

        /// <summary>Wraps a callback, to be read with <see cref="GetDel"/>.</summary>
        public static Params Create(Action? val) => new Param_del(val);

        public static Params Create(SpriteName val) => new Param_Sprite(val);
    }
}
