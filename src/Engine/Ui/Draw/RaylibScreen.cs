using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>Draws quads in one call for each sixteen thousand, whatever pages they come from.</summary>
public sealed unsafe class RaylibScreen : IScreen, IDisposable
{
    /// <summary>How many textures, and how many quads, one call can draw.</summary>
    public const int Slots = 8,
        MostQuads = 16384;

    const string Vertex = """
        #version 330
        layout(location = 0) in vec2 place;
        layout(location = 1) in vec2 uv;
        layout(location = 2) in vec4 colour;
        layout(location = 3) in vec4 extra;
        layout(location = 4) in vec4 clip;
        uniform vec2 size;
        out vec2 at, texel;
        out vec4 tint;
        flat out vec4 area;
        flat out vec4 how;
        void main() {
            at = place; texel = uv; tint = colour; area = clip; how = extra;
            gl_Position = vec4(place.x / size.x * 2.0 - 1.0, 1.0 - place.y / size.y * 2.0, 0.0, 1.0);
        }
        """;

    const string Fragment = """
        #version 330
        in vec2 at, texel;
        in vec4 tint;
        flat in vec4 area;
        flat in vec4 how;
        uniform sampler2D t0, t1, t2, t3, t4, t5, t6, t7;
        out vec4 colour;
        vec4 pick(int slot) {
            if (slot == 0) return textureLod(t0, texel, 0.0);
            if (slot == 1) return textureLod(t1, texel, 0.0);
            if (slot == 2) return textureLod(t2, texel, 0.0);
            if (slot == 3) return textureLod(t3, texel, 0.0);
            if (slot == 4) return textureLod(t4, texel, 0.0);
            if (slot == 5) return textureLod(t5, texel, 0.0);
            if (slot == 6) return textureLod(t6, texel, 0.0);
            return textureLod(t7, texel, 0.0);
        }
        void main() {
            vec2 inside = min(at - area.xy, area.zw - at);
            if (inside.x < 0.0 || inside.y < 0.0) discard;
            colour = pick(int(how.x + 0.5)) * tint;
            int look = int(how.y + 0.5);
            if ((look & 1) != 0) colour.rgb = vec3(dot(colour.rgb, vec3(0.3, 0.55, 0.15)) * 0.85 + 0.08 * colour.a);
            if ((look & 2) != 0) colour.rgb = min(colour.rgb * 1.14 + 0.05 * colour.a, vec3(colour.a));
            if (how.z > 0.5) colour *= clamp((at.y - area.y) / how.z, 0.0, 1.0);
            if (how.w > 0.5) colour *= clamp((area.w - at.y) / how.w, 0.0, 1.0);
        }
        """;

    readonly uint shader,
        array,
        buffer;
    readonly int sizeAt;

    /// <summary>Loads the shader and its buffers. A window must be open.</summary>
    public RaylibScreen()
    {
        shader = Rlgl.LoadShaderCode(Text(Vertex), Text(Fragment));
        sizeAt = Rlgl.GetLocationUniform(shader, Text("size"));
        Rlgl.EnableShader(shader);
        for (var i = 0; i < Slots; i++)
            Rlgl.SetUniform(Rlgl.GetLocationUniform(shader, Text("t" + i)), &i, (int)ShaderUniformDataType.Int, 1);
        Rlgl.DisableShader();

        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        buffer = Rlgl.LoadVertexBuffer(null, MostQuads * 4 * sizeof(Corner), true);
        const int Float = 0x1406,
            Byte = 0x1401;
        Attribute(at: 0, count: 2, Float, share: false, offset: 0);
        Attribute(at: 1, count: 2, Float, share: false, offset: 8);
        Attribute(at: 2, count: 4, Byte, share: true, offset: 16);
        Attribute(at: 3, count: 4, Byte, share: false, offset: 20);
        Attribute(at: 4, count: 4, Float, share: false, offset: 24);
        var indices = new ushort[MostQuads * 6];
        for (int i = 0, corner = 0; i < indices.Length; i += 6, corner += 4)
        {
            indices[i + 3] = (ushort)corner;
            indices[i] = indices[i + 3];
            indices[i + 1] = (ushort)(corner + 1);
            indices[i + 4] = (ushort)(corner + 2);
            indices[i + 2] = indices[i + 4];
            indices[i + 5] = (ushort)(corner + 3);
        }
        fixed (ushort* first = indices)
            Rlgl.LoadVertexBufferElement(first, indices.Length * sizeof(ushort), false);
        Rlgl.DisableVertexArray();

        static void Attribute(uint at, int count, int type, bool share, int offset)
        {
            Rlgl.SetVertexAttribute(at, count, type, share, sizeof(Corner), offset);
            Rlgl.EnableVertexAttribute(at);
        }
    }

    // The text is never freed. That is little: each is made once, for the driver to read.
    static sbyte* Text(string text) => (sbyte*)Marshal.StringToCoTaskMemUTF8(text);

    public int NewPage(int size)
    {
        var texture = Rlgl.LoadTexture(null, size, size, PixelFormat.UncompressedR8G8B8A8, 1);
        Raylib.SetTextureFilter(Wrap(texture, size), TextureFilter.Bilinear);
        Raylib.SetTextureWrap(Wrap(texture, size), TextureWrap.Clamp);
        return (int)texture;
    }

    static Texture2D Wrap(uint texture, int size) =>
        new()
        {
            Id = texture,
            Width = size,
            Height = size,
            Mipmaps = 1,
            Format = PixelFormat.UncompressedR8G8B8A8,
        };

    public void DropPage(int texture) => Rlgl.UnloadTexture((uint)texture);

    public void Upload(int texture, int x, int y, int width, int height, IntPtr pixels) =>
        Rlgl.UpdateTexture((uint)texture, x, y, width, height, PixelFormat.UncompressedR8G8B8A8, (void*)pixels);

    public void Draw(ReadOnlySpan<Corner> corners, ReadOnlySpan<int> textures, Vector2 size)
    {
        if (corners.IsEmpty)
            return;
        // Setting the blend mode ends the library's own batch and unbinds its shader, so it comes first.
        Rlgl.DrawRenderBatchActive();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableShader(shader);
        Rlgl.SetUniform(sizeAt, &size, (int)ShaderUniformDataType.Vec2, 1);
        for (var i = 0; i < textures.Length; i++)
        {
            Rlgl.ActiveTextureSlot(i);
            Rlgl.EnableTexture((uint)textures[i]);
        }
        Rlgl.EnableVertexArray(array);
        fixed (Corner* first = corners)
            Rlgl.UpdateVertexBuffer(buffer, first, corners.Length * sizeof(Corner), 0);
        Rlgl.DrawVertexArrayElements(0, corners.Length / 4 * 6, null);
        Rlgl.DisableVertexArray();
        for (var i = textures.Length - 1; i >= 0; i--)
        {
            Rlgl.ActiveTextureSlot(i);
            Rlgl.DisableTexture();
        }
        Rlgl.DisableShader();
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }

    public void Dispose()
    {
        Rlgl.UnloadVertexArray(array);
        Rlgl.UnloadVertexBuffer(buffer);
        Rlgl.UnloadShaderProgram(shader);
    }
}
