using System.Numerics;

namespace Game;

/// <summary>A picture by its name or recipe, as a type of its own so that it does not travel as a text.</summary>
public readonly record struct SpriteName(string Name);

/// <summary>
/// The one value that a screen is shown with. Asking for another kind than it holds is a mistake and throws.
/// </summary>
public abstract class Params
{
    public virtual int GetInt() => throw Wrong();

    public virtual bool GetBool() => throw Wrong();

    public virtual string GetString() => throw Wrong();

    public virtual Vector3 GetVector3() => throw Wrong();

    public virtual object? Getobject() => throw Wrong();

    public virtual Action? GetDel() => throw Wrong();

    public virtual SpriteName GetSprite() => throw Wrong();

    NotImplementedException Wrong() => new($"{GetType().Name} holds no such value");

    public abstract class AbsParams<T>(T val) : Params
    {
        protected readonly T mVal = val;
    }

    public sealed class Param_int(int val) : AbsParams<int>(val)
    {
        public override int GetInt() => mVal;
    }

    public sealed class Param_bool(bool val) : AbsParams<bool>(val)
    {
        public override bool GetBool() => mVal;
    }

    public sealed class Param_string(string val) : AbsParams<string>(val)
    {
        public override string GetString() => mVal;
    }

    public sealed class Param_Vector3(Vector3 val) : AbsParams<Vector3>(val)
    {
        public override Vector3 GetVector3() => mVal;
    }

    public sealed class Param_object(object? val) : AbsParams<object?>(val)
    {
        public override object? Getobject() => mVal;
    }

    public sealed class Param_del(Action? val) : AbsParams<Action?>(val)
    {
        public override Action? GetDel() => mVal;
    }

    public sealed class Param_Sprite(SpriteName val) : AbsParams<SpriteName>(val)
    {
        public override SpriteName GetSprite() => mVal;
    }

    /// <summary>The argument's own type chooses the carrier: a list or a record travels as an object.</summary>
    public static class Factory
    {
        public static Params Create(int val) => new Param_int(val);

        public static Params Create(bool val) => new Param_bool(val);

        public static Params Create(string val) => new Param_string(val);

        public static Params Create(Vector3 val) => new Param_Vector3(val);

        public static Params Create(object? val) => new Param_object(val);

        public static Params Create(Action? val) => new Param_del(val);

        public static Params Create(SpriteName val) => new Param_Sprite(val);
    }
}
