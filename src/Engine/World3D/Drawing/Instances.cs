using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// Sixteen free numbers for each thing drawn; the graphics library hands them to the shader as the rows of a matrix.
/// </summary>
internal sealed class Instances
{
    /// <summary>The numbers of each thing; only the first <see cref="Count"/> are in use.</summary>
    public Matrix4x4[] Items = [];

    /// <summary>How many things there are. Setting it to 0 empties the list.</summary>
    public int Count;

    /// <summary>Adds one thing's sixteen numbers.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public void Add(Vector4 a, Vector4 b, Vector4 c, Vector4 d)
    {
        if (Count == Items.Length)
            Array.Resize(ref Items, Math.Max(16, Count * 2));
        Items[Count++] = Matrix4x4.Create(a, b, c, d);
    }
}
