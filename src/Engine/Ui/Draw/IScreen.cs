using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

// One corner of a quad: place in pixels, place on its texture (0..1), colour with its opacity already multiplied in,
// texture slot, look (1 grey, 2 lit), how softly the clip ends above and below, and the clip, all in pixels.
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct Corner
{
    public Vector2 Place,
        Uv;
    public uint Colour;
    public byte Slot,
        Look,
        SoftTop,
        SoftBottom;
    public Vector4 Clip;
}

// Where quads end up: the graphics card, or nowhere.
public interface IScreen
{
    /// <summary>A square texture, with anything on it.</summary>
    int NewPage(int size);
    void DropPage(int texture);
    void Upload(int texture, int x, int y, int width, int height, IntPtr pixels);
    void Draw(ReadOnlySpan<Corner> corners, ReadOnlySpan<int> textures, Vector2 size);
}
