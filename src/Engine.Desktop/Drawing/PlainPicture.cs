namespace Engine.Desktop.Drawing;

/// The look for computers without a graphics card, and for pictures within the picture: simple shapes and all light in one pass,
/// drawn small and enlarged with care.
internal sealed unsafe class PlainPicture(ShaderSet shaders, ItemTable items, FlatTable flats) : IDisposable
{
    private readonly uint _nothing = Gl.New(Gl.GenVertexArrays);
    private readonly NearShadow _near = new(1024, 26);
    private RenderTarget? _small, _smooth;

    /// Resolution is the share of the target's edge that is really drawn.
    public void Draw(DrawFrame frame, in DrawView view, SceneryOnCard scenery, RenderTarget target, float resolution, DrawCount count)
    {
        var (width, height) = (Math.Max((int)(target.Width * resolution), 1), Math.Max((int)(target.Height * resolution), 1));
        if (_small is null || _small.Width != width || _small.Height != height)
        {
            _small?.Dispose();
            _smooth?.Dispose();
            _small = new(width, height, RenderTarget.NewDepth, GlName.Rgba8);
            _smooth = new(width, height, null, GlName.Rgba8);
        }
        Gl.Disable(GlName.Blend);
        Gl.Enable(GlName.DepthTest);
        Gl.Enable(GlName.CullFace);
        Gl.FrontFace(GlName.Clockwise);
        if (!items.IsEmpty) _near.Draw(view, frame.Air.Mood.ToSun, items, shaders, count);

        var light = new SceneLight(frame, scenery, _near);
        var (seen, from) = (new Frustum(view.ViewProjection), view);
        var night = light.IsNight ? "NIGHT" : "";
        _small.Begin(GlName.DepthBits);
        items.Draw(new(shaders, "meshlight.frag", night, seen, view.Sees, shader => light.Tell(shader, from)), count);
        DrawOutlines(light, from, seen, night, count);
        DrawScenery(frame, from, seen, scenery, light, night, count);
        DrawSky(frame, from, count);

        Gl.Enable(GlName.Blend);
        Gl.DepthMask(0);
        items.DrawBlended(new(shaders, "meshlight.frag", night + " BLENDED", seen, view.Sees, shader => light.Tell(shader, from)), view.Eye, count);
        flats.Draw(frame, view, "", _small.Height, shader => light.Tell(shader, from), count);
        Gl.DepthMask(1);
        Gl.Disable(GlName.Blend);

        Gl.Disable(GlName.DepthTest);
        _smooth!.Begin();
        var edge = shaders.Get("full.vert", "edge.frag");
        edge.Use();
        edge.SetTexture("Image", 0, _small.Colors[0]);
        edge.Set("PixelSize", new Vector2(1f / _small.Width, 1f / _small.Height));
        Fill(count);

        target.Begin();
        var grow = shaders.Get("full.vert", "grow.frag");
        grow.Use();
        grow.SetTexture("Image", 0, _smooth.Colors[0]);
        grow.Set("PixelSize", new Vector2(1f / _small.Width, 1f / _small.Height));
        Fill(count);
    }

    private static void DrawScenery(DrawFrame frame, DrawView view, in Frustum seen, SceneryOnCard scenery, SceneLight light, string night, DrawCount count) =>
        scenery.Draw("plain.frag", night, shader =>
        {
            light.Tell(shader, view);
            shader.Set("Facades", scenery.Facades);
        }, seen, view.Eye, frame.Quality.Detail, 0, 0, count);

    private void DrawOutlines(SceneLight light, DrawView view, in Frustum seen, string night, DrawCount count)
    {
        if (items.IsEmpty) return;
        Gl.FrontFace(GlName.CounterClockwise);
        var pixel = new Vector2(1f / _small!.Width, 1f / _small.Height);
        items.Draw(new(shaders, "meshlight.frag", night + " OUTLINE", seen, view.Sees, shader =>
        {
            light.Tell(shader, view);
            shader.Set("PixelSize", pixel);
            shader.Set("OutlinePixels", 0.8f);
        }) { OnlyFigures = true }, count);
        Gl.FrontFace(GlName.Clockwise);
    }

    /// It goes where nothing else is.
    private void DrawSky(DrawFrame frame, in DrawView view, DrawCount count)
    {
        Matrix4x4.Invert(view.ViewProjection, out var toWorld);
        var sky = shaders.Get("far.vert", "plainsky.frag");
        sky.Use();
        AirValues.Set(sky, frame, view.Eye);
        AirValues.SetFilm(sky, frame);
        sky.Set("ToWorld", toWorld);
        Gl.DepthFunc(GlName.LessOrEqual);
        Fill(count);
        Gl.DepthFunc(GlName.Less);
    }

    /// Runs the current shader for every pixel.
    private void Fill(DrawCount count)
    {
        Gl.Disable(GlName.CullFace);
        Gl.BindVertexArray(_nothing);
        Gl.DrawArrays(GlName.Triangles, 0, 3);
        Gl.Enable(GlName.CullFace);
        count.Calls++;
    }

    public void Dispose()
    {
        _small?.Dispose();
        _smooth?.Dispose();
    }
}
