using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Engine;

/// <summary>
/// The colliders of one layer, as discs in flat arrays in the order in which they came. Every search tests all of them,
/// sixty-four in a few steps. For the hundreds of a battle that is faster than keeping a grid, costs the same when all
/// crowd into one place, and answers in order.
/// </summary>
sealed class Crowd
{
    /// <summary>How many slots are tested together: one for each bit of a ulong.</summary>
    public const int Word = 64;

    /// <summary>The middle of the disc in each slot.</summary>
    public float[] X = new float[Word],
        Z = new float[Word];

    /// <summary>The radius in each slot. An empty slot holds NaN, for which no comparison is true.</summary>
    public float[] R = NoOne(Word);

    /// <summary>The collider in each slot.</summary>
    public Collider?[] Who = new Collider?[Word];

    /// <summary>One bit for each slot that the body under test touches.</summary>
    public ulong[] Met = new ulong[1];

    /// <summary>The slots that the last <see cref="Find"/> found.</summary>
    public int[] Found = new int[Word + Batch];

    /// <summary>How many slots are in use, gaps included.</summary>
    public int Count;
    const int Batch = 8;
    int holes;

    static float[] NoOne(int count)
    {
        var r = new float[count];
        Array.Fill(r, float.NaN);
        return r;
    }

    /// <summary>How many groups of sixty-four hold those slots.</summary>
    public int Words => (Count + Word - 1) / Word;

    /// <summary>Puts a collider into the next slot and returns that.</summary>
    public int Add(Collider one)
    {
        if (Count == X.Length)
        {
            var more = Count * 2;
            Array.Resize(ref X, more);
            Array.Resize(ref Z, more);
            Array.Resize(ref Who, more);
            Array.Resize(ref Met, more / Word);
            Found = new int[more + Batch];
            var r = NoOne(more);
            R.CopyTo(r, 0);
            R = r;
        }
        Who[Count] = one;
        return Count++;
    }

    /// <summary>Empties a slot. The gap stays until <see cref="Tidy"/>.</summary>
    public void Remove(int slot)
    {
        Who[slot] = null;
        R[slot] = float.NaN;
        holes++;
        for (; Count > 0 && Who[Count - 1] == null; Count--)
            holes--;
    }

    /// <summary>Closes the gaps and keeps the order. Slots change, so call it only between two passes.</summary>
    public void Tidy()
    {
        if (holes * 4 <= Count)
            return;
        var to = 0;
        for (var from = 0; from < Count; from++)
        {
            if (Who[from] is not { } one)
                continue;
            X[to] = X[from];
            Z[to] = Z[from];
            R[to] = R[from];
            Who[to] = one;
            one.slot = to++;
        }
        Array.Fill(R, float.NaN, to, Count - to);
        Array.Clear(Who, to, Count - to);
        Count = to;
        holes = 0;
    }

    /// <summary>Fills <see cref="Found"/> with the slots that a disc touches, and returns how many they are.</summary>
    public int Find(float x, float z, float r)
    {
        var count = 0;
        ref var found = ref MemoryMarshal.GetArrayDataReference(Found);
        for (var word = 0; word < Words; word++)
        {
            var bits = Touched(word, x, z, r);
            var end = count + BitOperations.PopCount(bits);
            // Eight slots are written at a time, whether there are so many or not: a mispredicted branch would cost
            // more.
            for (var at = count; at < end; at += Batch)
            for (var i = 0; i < Batch; i++, bits &= bits - 1)
                Unsafe.Add(ref found, at + i) = word * Word + BitOperations.TrailingZeroCount(bits);
            count = end;
        }
        return count;
    }

    /// <summary>One bit for each slot of a group of sixty-four that a disc touches.</summary>
    public ulong Touched(int word, float x, float z, float r)
    {
        ref var xs = ref Unsafe.Add(ref MemoryMarshal.GetArrayDataReference(X), word * Word);
        ref var zs = ref Unsafe.Add(ref MemoryMarshal.GetArrayDataReference(Z), word * Word);
        ref var rs = ref Unsafe.Add(ref MemoryMarshal.GetArrayDataReference(R), word * Word);
        if (Vector512.IsHardwareAccelerated)
        {
            var x16 = Vector512.Create(x);
            var z16 = Vector512.Create(z);
            var r16 = Vector512.Create(r);
            return Sixteen(ref xs, ref zs, ref rs, 0, x16, z16, r16)
                | Sixteen(ref xs, ref zs, ref rs, 16, x16, z16, r16)
                | Sixteen(ref xs, ref zs, ref rs, 32, x16, z16, r16)
                | Sixteen(ref xs, ref zs, ref rs, 48, x16, z16, r16);
        }
        var x8 = Vector256.Create(x);
        var z8 = Vector256.Create(z);
        var r8 = Vector256.Create(r);
        return Eight(ref xs, ref zs, ref rs, 0, x8, z8, r8)
            | Eight(ref xs, ref zs, ref rs, 8, x8, z8, r8)
            | Eight(ref xs, ref zs, ref rs, 16, x8, z8, r8)
            | Eight(ref xs, ref zs, ref rs, 24, x8, z8, r8)
            | Eight(ref xs, ref zs, ref rs, 32, x8, z8, r8)
            | Eight(ref xs, ref zs, ref rs, 40, x8, z8, r8)
            | Eight(ref xs, ref zs, ref rs, 48, x8, z8, r8)
            | Eight(ref xs, ref zs, ref rs, 56, x8, z8, r8);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static ulong Sixteen(
        ref float xs,
        ref float zs,
        ref float rs,
        int i,
        Vector512<float> x,
        Vector512<float> z,
        Vector512<float> r
    )
    {
        var dx = Vector512.LoadUnsafe(ref xs, (nuint)i) - x;
        var dz = Vector512.LoadUnsafe(ref zs, (nuint)i) - z;
        var far = Vector512.LoadUnsafe(ref rs, (nuint)i) + r;
        return Vector512.LessThanOrEqual(dx * dx + dz * dz, far * far).ExtractMostSignificantBits() << i;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static ulong Eight(
        ref float xs,
        ref float zs,
        ref float rs,
        int i,
        Vector256<float> x,
        Vector256<float> z,
        Vector256<float> r
    )
    {
        var dx = Vector256.LoadUnsafe(ref xs, (nuint)i) - x;
        var dz = Vector256.LoadUnsafe(ref zs, (nuint)i) - z;
        var far = Vector256.LoadUnsafe(ref rs, (nuint)i) + r;
        return (ulong)Vector256.LessThanOrEqual(dx * dx + dz * dz, far * far).ExtractMostSignificantBits() << i;
    }

    /// <summary>One bit for each slot of a group of sixty-four that a disc touches anywhere on its way.</summary>
    public ulong Touched(int word, float x, float z, float r, float wayX, float wayZ)
    {
        ref var xs = ref Unsafe.Add(ref MemoryMarshal.GetArrayDataReference(X), word * Word);
        ref var zs = ref Unsafe.Add(ref MemoryMarshal.GetArrayDataReference(Z), word * Word);
        ref var rs = ref Unsafe.Add(ref MemoryMarshal.GetArrayDataReference(R), word * Word);
        var vx = Vector256.Create(x);
        var vz = Vector256.Create(z);
        var vr = Vector256.Create(r);
        var (wx, wz) = (Vector256.Create(wayX), Vector256.Create(wayZ));
        var share = Vector256.Create(1 / (wayX * wayX + wayZ * wayZ));
        ulong touched = 0;
        for (var i = 0; i < Word; i += 8)
        {
            var dx = Vector256.LoadUnsafe(ref xs, (nuint)i) - vx;
            var dz = Vector256.LoadUnsafe(ref zs, (nuint)i) - vz;
            var far = Vector256.LoadUnsafe(ref rs, (nuint)i) + vr;
            var nearest = Vector256.Min(
                Vector256.Max((dx * wx + dz * wz) * share, Vector256<float>.Zero),
                Vector256<float>.One
            );
            dx -= nearest * wx;
            dz -= nearest * wz;
            touched |= (ulong)Vector256.LessThanOrEqual(dx * dx + dz * dz, far * far).ExtractMostSignificantBits() << i;
        }
        return touched;
    }
}
