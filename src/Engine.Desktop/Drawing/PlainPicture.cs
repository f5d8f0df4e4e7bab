namespace Engine.Desktop.Drawing;

/// The look for computers without a graphics card, and for pictures within the picture: simple shapes and all light in one pass, drawn
/// small and then enlarged with clean edges.
internal sealed unsafe class PlainPicture(DrawKit kit) : IDisposable
{
    private const int FootPixels = 160;

    private readonly FootMap _feet = new(FootPixels, isQuick: true);
    private NearShadow? _near;
    private RenderTarget? _small;
    private RenderTarget? _smooth;
    private (int Pixels, float Distance) _shade;

    public uint Depth => _small?.ReadDepth ?? 0;

    /// Draws the world at a share of the target's width and height, and then enlarges it to the target's size.
    public void Draw(DrawFrame frame, in DrawView view, SceneryOnCard scenery, RenderTarget target, float resolution, DrawCount count)
    {
        DrawShadows(frame, view, scenery, count);
        DrawSmall(frame, view, scenery, target, resolution, count);
        kit.Enlarge(_small!, _smooth!, target, count, isCut: view.Background is { A: < 1 }, isQuick: true);
    }

    /// Draws the shadows, and works out what houses hide.
    private void DrawShadows(DrawFrame frame, in DrawView view, SceneryOnCard scenery, DrawCount count)
    {
        var shade = (frame.Quality.ShadowPixels, Math.Min(frame.Quality.ShadowDistance, 34));
        if (_near is null || _shade != shade)
        {
            _near?.Dispose();
            _shade = shade;
            _near = new(_shade.Pixels, _shade.Distance, CopyChoice.Copies);
        }
        SetUp();
        scenery.Sight.Look(view);
        var toSun = frame.Air.Mood.ToSun;
        // The map of feet is drawn first, because it takes a while until it can be read.
        _feet.Draw(view, kit, scenery, frame.Quality, count, new(view, scenery.Sight, default, FootMap.Margin));
        _near!.Draw(view, toSun, kit.Items, scenery, frame.Quality, kit.Shaders, count, new(view, scenery.Sight, toSun));
        _feet.Finish();
        _near.Finish();
    }

    private void DrawSmall(DrawFrame frame, in DrawView view, SceneryOnCard scenery, RenderTarget target, float resolution, DrawCount count)
    {
        Resize(Math.Max((int)(target.Width * resolution), 1), Math.Max((int)(target.Height * resolution), 1));
        SetUp();
        var seen = new Frustum(view.ViewProjection);
        var sight = view.Background is null ? scenery.Sight : null;
        kit.Lights.Choose(frame, view.Eye, seen, sight);
        var light = new SceneLight(frame, scenery, _near!, _feet, kit.Lights);
        var from = view;
        var night = light.IsNight ? "NIGHT " : "";
        if (view.Background is { } ground)
            Gl.ClearColor(ground.R * ground.A, ground.G * ground.A, ground.B * ground.A, ground.A);
        _small!.Begin(view.Background is null ? GlName.DepthBits : GlName.DepthBits | GlName.ColorBits);
        Gl.ClearColor(0, 0, 0, 0);
        kit.Items.Draw(
            new(kit.Shaders, "meshlight.frag", night, seen, view.Sees, shader => light.Tell(shader, from))
            {
                Sight = sight,
                Way = new(view.Eye, view.InSight),
            },
            count
        );
        DrawOutlines(light, from, seen, sight, night, count);
        if (view.Background is null)
            DrawScenery(scenery, frame, view, light, seen, night, count);
        OverScene.Draw(kit, frame, view, light, night, _small.Height, count);
    }

    private static void SetUp()
    {
        Gl.Disable(GlName.Blend);
        Gl.Enable(GlName.DepthTest);
        Gl.DepthFunc(GlName.Less);
        Gl.Enable(GlName.CullFace);
        Gl.FrontFace(GlName.Clockwise);
    }

    private void Resize(int width, int height)
    {
        if (_small is not null && _small.Width == width && _small.Height == height)
            return;
        if (_small is not null && _small.TryResize(width, height) && _smooth!.TryResize(width, height))
            return;
        _small?.Dispose();
        _smooth?.Dispose();
        _small = new(width, height, RenderTarget.NewDepth, GlName.Rgba8);
        _smooth = new(width, height, null, GlName.Rgba8);
    }

    private void DrawOutlines(SceneLight light, DrawView view, in Frustum seen, Sight? sight, string night, DrawCount count)
    {
        if (kit.Items.IsEmpty)
            return;
        var pixel = new Vector2(1f / _small!.Width, 1f / _small.Height);
        Gl.FrontFace(GlName.CounterClockwise);
        kit.Items.Draw(
            new(
                kit.Shaders,
                "meshlight.frag",
                night + "OUTLINE",
                seen,
                view.Sees,
                shader =>
                {
                    light.Tell(shader, view);
                    shader.Set("PixelSize", pixel);
                    shader.Set("OutlinePixels", 0.8f);
                }
            )
            {
                OnlyFigures = true,
                Sight = sight,
                Way = new(view.Eye, view.InSight),
            },
            count
        );
        Gl.FrontFace(GlName.Clockwise);
    }

    private void DrawScenery(
        SceneryOnCard scenery,
        DrawFrame frame,
        DrawView view,
        SceneLight light,
        in Frustum seen,
        string night,
        DrawCount count
    )
    {
        scenery.Draw(
            new(
                "plain.frag",
                night,
                shader =>
                {
                    light.Tell(shader, view);
                    shader.Set("Facades", scenery.Facades);
                    shader.SetTexture("Patterns", 6, scenery.Patterns, GlName.TextureLayers);
                },
                seen,
                view.Eye,
                frame.Quality
            )
            {
                BySurface = true,
                Sea = frame.Air.Vessel is null ? "" : " VESSEL",
                Sight = scenery.Sight,
                InSight = view.InSight,
                HasPeephole = view.Peephole > 0,
                Zones = new(view, _near!, _feet, kit.Lights),
            },
            count
        );
        DrawSky(frame, view, count);
        DrawStorm(frame, view, count);
    }

    /// Draws a storm as a bank of dust, for an eye outside of it.
    private void DrawStorm(DrawFrame frame, in DrawView view, DrawCount count)
    {
        const int triangles = 44 * 14 * 2;
        if (frame.Air.Storm is not { } storm || Vector2.Distance(new(view.Eye.X, view.Eye.Z), storm.Middle) < storm.Radius * 1.2f)
            return;
        if (!new Frustum(view.ViewProjection).Touches(new(storm.Middle.X, storm.Height / 2, storm.Middle.Y), storm.Radius * 1.8f))
            return;
        var wall = kit.Shaders.Get("plainstorm.vert", "plainstorm.frag");
        wall.Use();
        AirValues.Set(wall, frame, view.Eye);
        AirValues.SetFilm(wall, frame);
        wall.Set("ViewProjection", view.ViewProjection);
        Gl.Enable(GlName.Blend);
        Gl.BlendFunc(GlName.SourceAlpha, GlName.OneMinusSourceAlpha);
        kit.Screen.DrawWithoutMesh(triangles, count);
        Gl.Disable(GlName.Blend);
    }

    /// Draws the sky where nothing else is.
    private void DrawSky(DrawFrame frame, in DrawView view, DrawCount count)
    {
        Matrix4x4.Invert(view.ViewProjection, out var toWorld);
        var sky = kit.Shaders.Get("far.vert", "plainsky.frag", ShaderProgram.Wide);
        sky.Use();
        AirValues.Set(sky, frame, view.Eye);
        AirValues.SetFilm(sky, frame);
        sky.Set("ToWorld", toWorld);
        Gl.DepthFunc(GlName.LessOrEqual);
        kit.Screen.Fill(count);
        Gl.DepthFunc(GlName.Less);
    }

    public void Dispose()
    {
        _feet.Dispose();
        _near?.Dispose();
        _small?.Dispose();
        _smooth?.Dispose();
    }
}
