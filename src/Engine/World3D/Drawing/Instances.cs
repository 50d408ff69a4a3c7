using System.Numerics;

namespace Engine;

// Sixteen free numbers for each thing drawn; the graphics library hands them to the shader as a matrix.
internal sealed class Instances
{
    public Matrix4x4[] Items = [];
    public int Count;

    public void Add(in Vector4 a, in Vector4 b, in Vector4 c, in Vector4 d)
    {
        if (Count == Items.Length)
            Array.Resize(ref Items, Math.Max(16, Count * 2));
        Items[Count++] = new Matrix4x4(a.X, b.X, c.X, d.X, a.Y, b.Y, c.Y, d.Y, a.Z, b.Z, c.Z, d.Z, a.W, b.W, c.W, d.W);
    }
}
