using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>What all shaders of a frame share.</summary>
internal readonly record struct Look(
    Vector3 Eye,
    Vector3 ToSun,
    Vector3 Sun,
    Vector3 Sky,
    Vector3 Bounce,
    Vector3 Rim,
    Vector3 Shade,
    Vector4 Fog,
    Vector4 Focus,
    Vector4 Screen,
    Vector3 Up
);

/// <summary>A shader with its material and the places of its numbers.</summary>
internal sealed unsafe class Program3D : IDisposable
{
    readonly Shader shader;
    readonly int eye,
        toSun,
        sun,
        sky,
        bounce,
        rim,
        shade,
        fog,
        focus,
        screen,
        right,
        up,
        pass;

    /// <summary>The material to draw with, which holds the shader and its textures.</summary>
    public Raylib_cs.Material Material;

    /// <summary>
    /// Compiles a shader; <paramref name="textures"/> are the names of its samplers, in the order of their slots.
    /// </summary>
    public Program3D(string vertex, string pixel, params string[] textures)
    {
        shader = Raylib.LoadShaderFromMemory(vertex, pixel);
        // Without this the first instanced call would overwrite the mesh's own corners.
        int instance = Raylib.GetShaderLocationAttrib(shader, "instanceTransform");
        if (instance >= 0)
            shader.Locs[(int)ShaderLocationIndex.MatrixModel] = instance;
        for (int i = 0; i < textures.Length; i++)
            shader.Locs[(int)ShaderLocationIndex.MapAlbedo + i] = Find(textures[i]);
        Material = Raylib.LoadMaterialDefault();
        Material.Shader = shader;
        eye = Find("eye");
        toSun = Find("toSun");
        sun = Find("sun");
        sky = Find("sky");
        bounce = Find("bounce");
        rim = Find("rim");
        shade = Find("shade");
        fog = Find("fog");
        focus = Find("focus");
        screen = Find("screen");
        right = Find("right");
        up = Find("up");
        pass = Find("pass");
        int tile = Find("tile");
        if (tile >= 0)
            Raylib.SetShaderValue(shader, tile, GroundArt.Tile, ShaderUniformDataType.Float);
    }

    int Find(string name) => Raylib.GetShaderLocation(shader, name);

    /// <summary>Puts a texture into one of its slots.</summary>
    public void Texture(int slot, Texture2D texture) => Material.Maps[slot].Texture = texture;

    /// <summary>Sets the shader's "pass", whose meaning is noted in the shader.</summary>
    public void Pass(Vector4 value) => Set(pass, value);

    /// <summary>Sets the camera, light and fog of this frame.</summary>
    public void Set(in Look look)
    {
        Set(eye, look.Eye);
        Set(toSun, look.ToSun);
        Set(sun, look.Sun);
        Set(sky, look.Sky);
        Set(bounce, look.Bounce);
        Set(rim, look.Rim);
        Set(shade, look.Shade);
        Set(fog, look.Fog);
        Set(focus, look.Focus);
        Set(screen, look.Screen);
        Set(right, Vector3.UnitX);
        Set(up, look.Up);
    }

    void Set(int place, Vector3 value)
    {
        if (place >= 0)
            Raylib.SetShaderValue(shader, place, value, ShaderUniformDataType.Vec3);
    }

    void Set(int place, Vector4 value)
    {
        if (place >= 0)
            Raylib.SetShaderValue(shader, place, value, ShaderUniformDataType.Vec4);
    }

    /// <summary>Frees the shader.</summary>
    public void Dispose() => Raylib.UnloadShader(shader);
}
