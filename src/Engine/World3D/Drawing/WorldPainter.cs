using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>
/// Draws stages with the graphics device: one instanced call for each model and pass. Exists only with a window.
/// </summary>
public sealed unsafe class WorldPainter : IDisposable
{
    const float shadowSize = .3f; // of the picture: soft edges for little work
    const int CornersAtOnce = 60_000; // the driver begins with so many while it is given the next

    readonly ModelLibrary models;
    readonly Program3D figure,
        crowd,
        dissolving,
        outline,
        shadow,
        soften,
        ground,
        zone,
        sprite,
        ribbon,
        bar;
    readonly Program3D[] programs;

    // An instanced call leaves its mesh pointing to a buffer that is then freed, which not every driver forgives: what is
    // drawn singly has meshes of its own.
    readonly Mesh quad,
        whole,
        plain;
    readonly Dictionary<(Model, MeshLevel), Mesh> meshes = [];
    readonly List<ModelView> pictured = [];
    readonly Texture2D poses,
        sheet;
    RenderTexture2D shadows,
        softShadows;
    long cornersBegun; // of this frame's, those that the driver already paints
    Land? land; // whose ground is painted, or being painted on another thread
    (Land? Land, long Since) ahead; // where the next battle will probably be, and since when
    Task<SkiaSharp.SKBitmap>? painting;
    Texture2D paint;

    /// <summary>True waits for grounds and meshes that are still being made, as single pictures must.</summary>
    public bool Patient;

    /// <summary>How many drawing calls were made since the battle's last drawing began.</summary>
    public int Calls { get; private set; }

    /// <summary>How many corners those calls have drawn.</summary>
    public long Corners { get; private set; }

    /// <summary>Compiles the shaders and uploads the sprites and poses. A window must be open.</summary>
    public WorldPainter(ModelLibrary models, SpriteSheet sprites)
    {
        this.models = models;
        figure = new(Shaders.FigureVertex, Shaders.Figure, "poses");
        crowd = new(Shaders.CrowdVertex, Shaders.Crowd, "poses");
        dissolving = new(Shaders.FigureVertex, Shaders.Dissolving, "poses");
        outline = new(Shaders.FigureVertex, Shaders.Outline, "poses");
        shadow = new(Shaders.ShadowVertex, Shaders.Shadow, "poses");
        soften = new(Shaders.WholeVertex, Shaders.Soften, "shadows");
        ground = new(Shaders.GroundVertex, Shaders.Ground, "paint", "shadows");
        zone = new(Shaders.ZoneVertex, Shaders.Zone);
        sprite = new(Shaders.SpriteVertex, Shaders.Sprite, "sheet");
        ribbon = new(Shaders.RibbonVertex, Shaders.Ribbon);
        bar = new(Shaders.BarVertex, Shaders.Bar);
        programs = [figure, crowd, dissolving, outline, shadow, soften, ground, zone, sprite, ribbon, bar];
        quad = Raylib.GenMeshPlane(1, 1, 1, 1);
        whole = Raylib.GenMeshPlane(1, 1, 1, 1);
        plain = Raylib.GenMeshPlane(400, 400, 1, 1);
        sheet = Upload(sprites.Take(), TextureWrap.Clamp, TextureFilter.Bilinear);
        poses = UploadPoses();
        foreach (var program in (Program3D[])[figure, crowd, dissolving, outline, shadow])
            program.Texture(0, poses);
        sprite.Texture(0, sheet);
    }

    Texture2D UploadPoses()
    {
        int rows = (Stage.BlendedStart(models) + Stage.BlendedPoses) / Stage.PosesARow;
        var texels = new Vector4[rows * Stage.PosesARow * 3];
        models.SamplePoses().CopyTo(texels, 0);
        fixed (Vector4* data = texels)
            return Raylib.LoadTextureFromImage(
                new Image
                {
                    Data = data,
                    Width = Stage.PosesARow * 3,
                    Height = rows,
                    Mipmaps = 1,
                    Format = PixelFormat.UncompressedR32G32B32A32,
                }
            );
    }

    // Uses the bitmap up, before the smaller sizes need room of their own.
    static Texture2D Upload(SkiaSharp.SKBitmap painted, TextureWrap wrap, TextureFilter filter)
    {
        var texture = Raylib.LoadTextureFromImage(
            new Image
            {
                Data = (void*)painted.GetPixels(),
                Width = painted.Width,
                Height = painted.Height,
                Mipmaps = 1,
                Format = PixelFormat.UncompressedR8G8B8A8,
            }
        );
        painted.Dispose();
        Raylib.GenTextureMipmaps(ref texture);
        Raylib.SetTextureFilter(texture, filter);
        Raylib.SetTextureWrap(texture, wrap);
        return texture;
    }

    /// <summary>Draws the battle into this part of the window; x and y from its upper left corner, in pixels.</summary>
    public void Draw(WorldView view, int x, int y, int width, int height)
    {
        Calls = 0;
        Corners = 0;
        cornersBegun = 0;
        UploadBlended(view);
        PaintGround(view.Land);
        view.Camera.Aspect = width / (float)height;
        var fog = new Vector4(view.FogColour * view.FogColour, view.FogStart);

        PrepareShadows(width, height);
        var lean = new Vector4(view.Lean, view.LeanByDepth, 0, 0);
        Raylib.BeginTextureMode(shadows);
        Raylib.ClearBackground(Color.Black);
        Begin(view.Camera, view.Land, fog, view.FogEnd, 0, 0, shadows.Texture.Width, shadows.Texture.Height);
        Rlgl.DisableBackfaceCulling();
        Rlgl.DisableDepthTest();
        Rlgl.DisableColorBlend();
        DrawShadows(view);
        Rlgl.EnableFramebuffer(softShadows.Id);
        soften.Texture(0, shadows.Texture);
        Draw(soften, whole);
        End();
        Raylib.EndTextureMode();

        int below = Raylib.GetRenderHeight() - y - height;
        Rlgl.Viewport(x, below, width, height);
        Begin(view.Camera, view.Land, fog, view.FogEnd, x, below, width, height);
        Rlgl.DisableColorBlend();
        // The ground has many pixels and few corners: it is painted while the figures' corners are worked out.
        ground.Texture(0, paint);
        ground.Texture(1, softShadows.Texture);
        Draw(ground, plain);
        DrawDecoration(view, lean);
        Driver.Begin();
        DrawFigures(view, lean);
        DrawEffects(view);
        End();
        Rlgl.Viewport(0, 0, Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
    }

    /// <summary>Draws models into their view's own picture.</summary>
    public void Draw(ModelView view)
    {
        if (view.Target.Texture.Width != view.Width || view.Target.Texture.Height != view.Height)
        {
            if (view.Target.Id != 0)
                Raylib.UnloadRenderTexture(view.Target);
            else
                pictured.Add(view);
            view.Target = Raylib.LoadRenderTexture(view.Width, view.Height);
            Raylib.SetTextureFilter(view.Target.Texture, TextureFilter.Bilinear);
        }
        UploadBlended(view);
        view.Camera.Aspect = view.Width / (float)view.Height;
        Raylib.BeginTextureMode(view.Target);
        Raylib.ClearBackground(Color.Blank);
        Begin(view.Camera, view.Light, new Vector4(0, 0, 0, 1e6f), fogEnd: 2e6f, x: 0, y: 0, view.Width, view.Height);
        DrawFigures(view, Vector4.Zero, near: true);
        DrawEffects(view);
        End();
        Raylib.EndTextureMode();
    }

    /// <summary>Gives back the pictures of the model views that are no longer shown.</summary>
    internal void KeepOnly(List<Showcase> shown)
    {
        for (int i = pictured.Count - 1; i >= 0; i--)
        {
            var view = pictured[i];
            if (IsShown(view))
                continue;
            Raylib.UnloadRenderTexture(view.Target);
            view.Target = default;
            pictured.RemoveAt(i);
        }

        bool IsShown(ModelView view)
        {
            foreach (var showcase in shown)
                if (showcase.View == view)
                    return true;
            return false;
        }
    }

    /// <summary>Paints the ground of a battle that may come. Call it in every frame.</summary>
    public void PaintAhead(Land likely)
    {
        if (ahead.Land != likely)
            ahead = (likely, Environment.TickCount64);
        // Whoever leafs through the lands would start a painting with each page.
        const int restMilliseconds = 400;
        if (land == null || land == likely || Environment.TickCount64 - ahead.Since > restMilliseconds)
            PaintGround(likely);
    }

    // Has this ground painted on other threads, and takes it when it is done.
    void PaintGround(Land wanted)
    {
        if (land != wanted)
        {
            land = wanted;
            painting?.ContinueWith(
                unwanted => unwanted.Result.Dispose(),
                TaskContinuationOptions.OnlyOnRanToCompletion
            );
            painting = Task.Run(() => GroundArt.Of(wanted).Paint());
            // Until the ground is painted its plain colour is shown, never the ground of another land.
            if (paint.Id != 0)
                Raylib.UnloadTexture(paint);
            paint = Plain(wanted);
        }
        if (painting == null || !painting.IsCompleted && !Patient)
            return;
        Raylib.UnloadTexture(paint);
        paint = Upload(painting.Result, TextureWrap.Repeat, TextureFilter.Trilinear);
        painting = null;
    }

    static Texture2D Plain(Land land)
    {
        var colour = ModelReader.ParseColour(land.Ground[1]) * 255;
        var image = Raylib.GenImageColor(1, 1, new Color((byte)colour.X, (byte)colour.Y, (byte)colour.Z, (byte)255));
        var texture = Raylib.LoadTextureFromImage(image);
        Raylib.UnloadImage(image);
        return texture;
    }

    void PrepareShadows(int width, int height)
    {
        var wide = (int)(width * shadowSize);
        var high = (int)(height * shadowSize);
        if (shadows.Texture.Width == wide && shadows.Texture.Height == high)
            return;
        UnloadShadows();
        shadows = Load();
        softShadows = Load();

        RenderTexture2D Load()
        {
            var target = Raylib.LoadRenderTexture(wide, high);
            Raylib.SetTextureFilter(target.Texture, TextureFilter.Bilinear);
            Raylib.SetTextureWrap(target.Texture, TextureWrap.Clamp);
            return target;
        }
    }

    void UnloadShadows()
    {
        if (shadows.Id == 0)
            return;
        Raylib.UnloadRenderTexture(shadows);
        Raylib.UnloadRenderTexture(softShadows);
    }

    void UploadBlended(Stage stage)
    {
        if (stage.BlendedCount == 0)
            return;
        int first = Stage.BlendedStart(models) / Stage.PosesARow,
            rows = (stage.BlendedCount + Stage.PosesARow - 1) / Stage.PosesARow;
        fixed (Vector4* data = stage.Blended)
            Raylib.UpdateTextureRec(poses, new Rectangle(0, first, Stage.PosesARow * 3, rows), data);
    }

    Matrix4x4 windowProjection,
        windowView;

    void Begin(WorldCamera camera, Land light, Vector4 fog, float fogEnd, int x, int y, int width, int height)
    {
        Rlgl.DrawRenderBatchActive();
        windowProjection = Rlgl.GetMatrixProjection();
        windowView = Rlgl.GetMatrixModelview();
        // The nearest things stand well away; a close plane would cost the precision that flat things on the ground
        // need.
        float away = (camera.Eye - camera.Focus).Length();
        Rlgl.SetMatrixProjection(Matrix4x4.Transpose(camera.Projection(away * .1f, away * 5)));
        Rlgl.SetMatrixModelView(Matrix4x4.Transpose(camera.View));
        Rlgl.EnableDepthTest();
        Rlgl.EnableBackfaceCulling(); // the screens leave it off
        var look = new Look(
            WorldCamera.Flip(camera.Eye),
            Vector3.Normalize(WorldCamera.Flip(light.ToSun)),
            light.Sun,
            light.Sky,
            light.Bounce,
            light.Rim,
            light.Shadow,
            fog,
            new Vector4(WorldCamera.Flip(camera.Focus), fogEnd),
            new Vector4(x, y, width, height),
            WorldCamera.Flip(camera.Up)
        );
        foreach (var program in programs)
            program.Set(look);
    }

    void End()
    {
        Rlgl.EnableColorBlend();
        Rlgl.EnableDepthMask();
        Rlgl.EnableBackfaceCulling();
        Rlgl.DisableDepthTest();
        Rlgl.SetMatrixProjection(windowProjection);
        Rlgl.SetMatrixModelView(windowView);
    }

    void DrawShadows(Stage stage)
    {
        foreach (var batch in stage.Batches)
        {
            if (!batch.Model.Shadow)
                continue;
            Draw(shadow, batch.Model, MeshLevel.Shell, batch.Decoration);
            Draw(shadow, batch.Model, MeshLevel.Shell, batch.Whole);
            Draw(shadow, batch.Model, MeshLevel.Shell, batch.Dissolving);
        }
    }

    // It lies as deep as the ground, so that it hides no gem and cuts no piece out of a warning.
    void DrawDecoration(Stage stage, Vector4 lean)
    {
        foreach (var batch in stage.Batches)
        {
            if (batch.Decoration.Count == 0)
                continue;
            crowd.Pass(Pass(batch.Model, lean, near: false) with { W = 1 });
            Draw(crowd, batch.Model, MeshLevel.Middle, batch.Decoration);
        }
    }

    void DrawFigures(Stage stage, Vector4 lean, bool near = false)
    {
        Rlgl.DisableColorBlend();
        foreach (var batch in stage.Batches)
        {
            if (batch.Whole.Count + batch.Dissolving.Count == 0)
                continue;
            var (level, program) = near || batch.Model.Fine ? (MeshLevel.Full, figure) : (MeshLevel.Middle, crowd);
            if (near && !IsReadyForCloseUp(batch.Model))
                continue;
            if (near)
                level = MeshLevel.Close;
            var pass = Pass(batch.Model, lean, near);
            if (batch.Whole.Count > 0)
                program.Pass(pass);
            Draw(program, batch.Model, level, batch.Whole);
            if (batch.Dissolving.Count > 0)
                dissolving.Pass(pass);
            Draw(dissolving, batch.Model, level, batch.Dissolving);
        }
        Rlgl.SetCullFace((int)CullFaceMode.Front);
        foreach (var batch in stage.Batches)
        {
            // Meshes that got ready a moment ago must not give an outline without its body.
            if (batch.Outlined.Count == 0 || near && !meshes.ContainsKey((batch.Model, MeshLevel.Close)))
                continue;
            outline.Pass(Pass(batch.Model, lean, near) with { Z = stage is ModelView view ? view.InkWidth : .085f });
            Draw(outline, batch.Model, near ? MeshLevel.CloseHull : MeshLevel.Hull, batch.Outlined);
        }
        Rlgl.SetCullFace((int)CullFaceMode.Back);
    }

    // The fine meshes take a while to build. The screen does not wait for them: its model comes a moment later.
    bool IsReadyForCloseUp(Model model) => Patient || model.PrepareCloseUp().IsCompleted;

    // Whoever stands under a boss would be lost to the player's eye: the hero is drawn some units before his place.
    // In a picture of its own a model has nobody to stand before, and so much nearer it would leave the picture.
    static Vector4 Pass(Model model, Vector4 lean, bool near) =>
        (model.Upright ? Vector4.Zero : lean) with
        {
            W = model.Ahead && !near ? -7 : 0,
        };

    enum CullFaceMode
    {
        Front,
        Back,
    }

    void DrawEffects(Stage stage)
    {
        Rlgl.EnableColorBlend();
        Rlgl.DisableDepthMask();
        Rlgl.DisableBackfaceCulling();
        Raylib.BeginBlendMode(BlendMode.AlphaPremultiply);
        Draw(zone, quad, stage.Own.Zones);
        Draw(sprite, quad, stage.Own.Flat);
        Draw(ribbon, quad, stage.Ribbons);
        Draw(sprite, quad, stage.Own.Standing);
        // Danger comes last: nothing of the hero's may hide it.
        Draw(sprite, quad, stage.Hostile.Flat);
        Draw(zone, quad, stage.Hostile.Zones);
        Draw(sprite, quad, stage.Hostile.Standing);
        Rlgl.DisableDepthTest();
        Draw(sprite, quad, stage.Digits);
        Draw(bar, quad, stage.Bars);
        Rlgl.EnableDepthTest();
        Raylib.EndBlendMode();
    }

    void Draw(Program3D program, Model model, MeshLevel level, Instances instances)
    {
        if (instances.Count == 0)
            return;
        if (!meshes.TryGetValue((model, level), out var mesh))
            meshes[(model, level)] = mesh = Upload(model.Mesh(level));
        Draw(program, mesh, instances);
    }

    void Draw(Program3D program, Mesh mesh, Instances instances)
    {
        int most = CornersAtOnce / mesh.VertexCount + 1;
        for (int first = 0; first < instances.Count; first += most)
        {
            int count = Math.Min(most, instances.Count - first);
            fixed (Matrix4x4* items = &instances.Items[first])
                Raylib.DrawMeshInstanced(mesh, program.Material, items, count);
            Count(mesh, count);
        }
    }

    void Draw(Program3D program, Mesh mesh)
    {
        Raylib.DrawMesh(mesh, program.Material, Matrix4x4.Identity);
        Count(mesh, 1);
    }

    void Count(in Mesh mesh, int times)
    {
        Calls++;
        Corners += (long)mesh.VertexCount * times;
        if (Corners - cornersBegun < CornersAtOnce)
            return;
        cornersBegun = Corners;
        Driver.Begin();
    }

    static Mesh Upload(Mesh3D source)
    {
        var mesh = new Mesh(Math.Max(3, source.Positions.Length), source.Indices.Length / 3);
        mesh.AllocVertices();
        mesh.AllocNormals();
        mesh.AllocTexCoords();
        mesh.AllocColors();
        mesh.AllocIndices();
        source.Positions.CopyTo(mesh.VerticesAs<Vector3>());
        source.Normals.CopyTo(mesh.NormalsAs<Vector3>());
        source.Extra.CopyTo(mesh.TexCoordsAs<Vector2>());
        source.Colours.CopyTo(mesh.ColorsAs<uint>());
        source.Indices.CopyTo(mesh.IndicesAs<ushort>());
        Raylib.UploadMesh(ref mesh, false);
        return mesh;
    }

    /// <summary>Frees all that it has put on the graphics device.</summary>
    public void Dispose()
    {
        foreach (var mesh in meshes.Values)
            Raylib.UnloadMesh(mesh);
        if (paint.Id != 0)
            Raylib.UnloadTexture(paint);
        Raylib.UnloadMesh(quad);
        Raylib.UnloadMesh(whole);
        Raylib.UnloadMesh(plain);
        Raylib.UnloadTexture(poses);
        Raylib.UnloadTexture(sheet);
        UnloadShadows();
        foreach (var program in programs)
            program.Dispose();
    }
}
