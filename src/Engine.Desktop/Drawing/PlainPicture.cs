namespace Engine.Desktop.Drawing;

/// The look for computers without a graphics card: simple shapes and all light in one pass, drawn small and enlarged with care.
internal sealed unsafe class PlainPicture : IDisposable
{
    private readonly ShaderProgram _day = new("scene.vert", "plain.frag");
    private readonly ShaderProgram _night = new("scene.vert", "plain.frag", "NIGHT");
    private readonly ShaderProgram _sky = new("far.vert", "plainsky.frag");
    private readonly ShaderProgram _grow = new("full.vert", "grow.frag");
    private readonly uint _nothing = Gl.New(Gl.GenVertexArrays);
    private readonly RenderTarget _small, _large;

    public PlainPicture(int width, int height, float resolution)
    {
        _small = new(Math.Max((int)(width * resolution), 1), Math.Max((int)(height * resolution), 1), RenderTarget.NewDepth, GlName.Rgba8);
        _large = new(width, height, null, GlName.Rgba8);
    }

    public RenderTarget Draw(DrawFrame frame, in DrawView view, SceneryOnCard scenery, DrawCount count)
    {
        var mood = frame.Air.Mood;
        _small.Begin(GlName.DepthBits);
        Gl.Disable(GlName.Blend);
        Gl.Enable(GlName.DepthTest);
        Gl.Enable(GlName.CullFace);
        Gl.CullFace(GlName.Front);

        var shader = mood.Night > 0.1f ? _night : _day;
        shader.Use();
        AirValues.Set(shader, frame, view.Eye);
        AirValues.SetFilm(shader, mood);
        shader.Set("ViewProjection", view.ViewProjection);
        shader.Set("Facades", scenery.Facades);
        shader.Set("ReliefArea", scenery.Scenery.MapArea);
        shader.SetTexture("Ground", 0, scenery.Ground.For(mood.ToSun));
        for (var i = 0; i < 3; i++) shader.SetTexture($"Lamps{i}", i + 1, scenery.Lamps[i]);
        scenery.Draw(new Frustum(view.ViewProjection), view.Eye, frame.Quality.Detail, int.MaxValue, 0, count);

        // The sky goes where nothing else is.
        Gl.DepthFunc(GlName.LessOrEqual);
        Matrix4x4.Invert(view.ViewProjection, out var toWorld);
        _sky.Use();
        AirValues.Set(_sky, frame, view.Eye);
        AirValues.SetFilm(_sky, mood);
        _sky.Set("ToWorld", toWorld);
        Fill(count);
        Gl.DepthFunc(GlName.Less);

        _large.Begin();
        Gl.Disable(GlName.DepthTest);
        _grow.Use();
        _grow.SetTexture("Image", 0, _small.Colors[0]);
        _grow.Set("PixelSize", new Vector2(1f / _small.Width, 1f / _small.Height));
        Fill(count);
        return _large;
    }

    /// Runs the current shader for every pixel.
    private void Fill(DrawCount count)
    {
        Gl.Disable(GlName.CullFace);
        Gl.BindVertexArray(_nothing);
        Gl.DrawArrays(GlName.Triangles, 0, 3);
        count.Calls++;
    }

    public void Dispose()
    {
        _small.Dispose();
        _large.Dispose();
    }
}
