namespace Tables;

/// <summary>Small records whose members may be changed, for lists that need no class of their own.</summary>
public static class ObjectArray
{
    /// <summary>A record of one member.</summary>
    public sealed class Prop<T1>(T1 paramT1)
    {
        public T1 paramT1 = paramT1;
    }

    /// <summary>A record of two members.</summary>
    public sealed class Prop<T1, T2>(T1 paramT1, T2 paramT2)
    {
        public T1 paramT1 = paramT1;
        public T2 paramT2 = paramT2;
    }

    /// <summary>A record of three members.</summary>
    public sealed class Prop<T1, T2, T3>(T1 paramT1, T2 paramT2, T3 paramT3)
    {
        public T1 paramT1 = paramT1;
        public T2 paramT2 = paramT2;
        public T3 paramT3 = paramT3;
    }

    /// <summary>A record of four members.</summary>
    public sealed class Prop<T1, T2, T3, T4>(T1 paramT1, T2 paramT2, T3 paramT3, T4 paramT4)
    {
        public T1 paramT1 = paramT1;
        public T2 paramT2 = paramT2;
        public T3 paramT3 = paramT3;
        public T4 paramT4 = paramT4;
    }

    /// <summary>A record of eight members.</summary>
    public sealed class Prop<T1, T2, T3, T4, T5, T6, T7, T8>(
        T1 paramT1,
        T2 paramT2,
        T3 paramT3,
        T4 paramT4,
        T5 paramT5,
        T6 paramT6,
        T7 paramT7,
        T8 paramT8
    )
    {
        public T1 paramT1 = paramT1;
        public T2 paramT2 = paramT2;
        public T3 paramT3 = paramT3;
        public T4 paramT4 = paramT4;
        public T5 paramT5 = paramT5;
        public T6 paramT6 = paramT6;
        public T7 paramT7 = paramT7;
        public T8 paramT8 = paramT8;
    }
}
