namespace Game;

// Small records whose members may be changed, for lists that need no class of their own.
public static class ObjectArray
{
    public sealed class Prop<T1, T2>(T1 paramT1, T2 paramT2)
    {
        public T1 paramT1 = paramT1;
        public T2 paramT2 = paramT2;
    }

    public sealed class Prop<T1, T2, T3>(T1 paramT1, T2 paramT2, T3 paramT3)
    {
        public T1 paramT1 = paramT1;
        public T2 paramT2 = paramT2;
        public T3 paramT3 = paramT3;
    }
}
