using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>One corner of a quad, as the shader reads it.</summary>
[StructLayout(LayoutKind.Sequential, Pack = 4)]
public struct Corner
{
    /// <summary>Its place in the window in pixels, and on its texture from 0 to 1.</summary>
    public Vector2 Place,
        Uv;

    /// <summary>Its colour as RGBA, with the opacity already multiplied in.</summary>
    public uint Colour;

    /// <summary>
    /// Its texture's slot, its look (1 grey, 2 lit), and the pixels over which the clip fades at top and bottom.
    /// </summary>
    public byte Slot,
        Look,
        SoftTop,
        SoftBottom;

    /// <summary>The part of the window that may be drawn on: left, top, right and bottom, in pixels.</summary>
    public Vector4 Clip;
}

/// <summary>Where the canvas's quads end up: the graphics card, or a stand-in.</summary>
public interface IScreen
{
    /// <summary>Makes a square texture, whose contents are undefined, and returns its id.</summary>
    int NewPage(int size);

    /// <summary>Frees a texture.</summary>
    void DropPage(int texture);

    /// <summary>Copies RGBA pixels into a part of a texture.</summary>
    void Upload(int texture, int x, int y, int width, int height, IntPtr pixels);

    /// <summary>
    /// Draws quads of four corners each into a window of this size in pixels. A corner's slot is an index into the
    /// textures.
    /// </summary>
    void Draw(ReadOnlySpan<Corner> corners, ReadOnlySpan<int> textures, Vector2 size);
}
