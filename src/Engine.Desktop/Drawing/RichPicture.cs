namespace Engine.Desktop.Drawing;

/// The look for graphics cards: surfaces first, then light in one pass, glow and film.
internal sealed unsafe class RichPicture : IDisposable
{
    private static readonly float[] ShadowRadii = [42, 170, 820];        // metres
    private static readonly float[] SmallestShadow = [0.3f, 1.2f, 2.6f]; // metres
    private const float ShadowDepth = 2600;                              // metres

    private readonly ShaderProgram _scene = new("scene.vert", "scene.frag");
    private readonly ShaderProgram _depth = new("depth.vert", "depth.frag");
    private readonly ShaderProgram _occlusion = new("full.vert", "occlusion.frag");
    private readonly ShaderProgram _smooth = new("full.vert", "smooth.frag");
    private readonly ShaderProgram _light = new("full.vert", "light.frag");
    private readonly ShaderProgram _bloom = new("full.vert", "bloom.frag");
    private readonly ShaderProgram _finish = new("full.vert", "finish.frag");
    private readonly ShaderProgram _shrink = new("full.vert", "shrink.frag");
    private readonly uint _nothing = Gl.New(Gl.GenVertexArrays);
    private readonly int _scale;
    private readonly RenderTarget[] _shadows, _glow;
    private readonly DrawView[] _shadowViews = new DrawView[ShadowRadii.Length];
    private readonly Surfaces _surfaces, _mirror;
    private readonly RenderTarget _film, _small;

    private sealed class Surfaces(int width, int height, int scale) : IDisposable
    {
        public readonly RenderTarget Parts = new(width * scale, height * scale, RenderTarget.NewDepth, GlName.Rgba8, GlName.Rgba16F, GlName.Rgba16F);
        public readonly RenderTarget Rough = new(width, height, null, GlName.Rgba8);
        public readonly RenderTarget Contact = new(width, height, null, GlName.Rgba8);
        public readonly RenderTarget Lit = new(width * scale, height * scale, null, GlName.Rgba16F);

        public void Dispose()
        {
            Parts.Dispose();
            Rough.Dispose();
            Contact.Dispose();
            Lit.Dispose();
        }
    }

    public RichPicture(int width, int height, GraphicsQuality quality)
    {
        _scale = Math.Max((int)MathF.Round(quality.Resolution), 1);
        _shadows = [.. ShadowRadii.Select(_ => new RenderTarget(quality.ShadowPixels, quality.ShadowPixels, RenderTarget.NewDepth))];
        _surfaces = new(width, height, _scale);
        _mirror = new(width / 2, height / 2, 1);
        _film = new(width * _scale, height * _scale, null, GlName.Rgba8);
        _small = new(width, height, null, GlName.Rgba8);
        _glow = [.. Enumerable.Range(1, 6).Select(i => new RenderTarget(Math.Max(width >> i, 1), Math.Max(height >> i, 1), null, GlName.Rgba16F))];
    }

    public RenderTarget Draw(DrawFrame frame, in DrawView view, SceneryOnCard scenery, DrawCount count)
    {
        Gl.Disable(GlName.Blend);
        Gl.Enable(GlName.CullFace);
        Gl.Enable(GlName.DepthTest);
        var mood = frame.Air.Mood;
        DrawShadows(view, mood, scenery, count);

        var mirror = MirrorHeight(view, mood);
        if (mirror is { } height)
        {
            DrawSurfaces(_mirror, view.Mirrored(height), frame, scenery, height - 0.05f, GlName.Back, count);
            Light(_mirror, view.Mirrored(height), frame, scenery, null, count);
        }
        DrawSurfaces(_surfaces, view, frame, scenery, -1000, GlName.Front, count);
        Light(_surfaces, view, frame, scenery, mirror, count);
        Develop(mood, count);
        return _small;
    }

    /// Wet streets at night, else the sea.
    private static float? MirrorHeight(in DrawView view, Mood mood) => mood.Wet > 0.3f ? 0.02f : view.Eye.Y < 60 ? -1.2f : null;

    private void DrawShadows(in DrawView view, Mood mood, SceneryOnCard scenery, DrawCount count)
    {
        _depth.Use();
        Gl.CullFace(GlName.Front);
        for (var i = 0; i < _shadows.Length; i++)
        {
            var level = Vector3.Normalize(view.Forward with { Y = Math.Min(view.Forward.Y, 0) });
            var middle = view.Eye + level * ShadowRadii[i] * 0.88f;
            if (i == 2) middle.Y = 0;
            _shadowViews[i] = DrawView.Parallel(Place.Facing(middle + mood.ToSun * ShadowDepth * 0.5f, -mood.ToSun), ShadowRadii[i], ShadowDepth);
            _shadows[i].Begin(GlName.DepthBits);
            _depth.Set("ViewProjection", _shadowViews[i].ViewProjection);
            scenery.Draw(new Frustum(_shadowViews[i].ViewProjection), view.Eye, 1, 0, SmallestShadow[i], count);
        }
    }

    private void DrawSurfaces(Surfaces surfaces, in DrawView view, DrawFrame frame, SceneryOnCard scenery, float floor, uint cull, DrawCount count)
    {
        surfaces.Parts.Begin(GlName.DepthBits | GlName.ColorBits);
        Gl.CullFace(cull);
        _scene.Use();
        AirValues.Set(_scene, frame, view.Eye);
        _scene.Set("ViewProjection", view.ViewProjection);
        _scene.Set("Facades", scenery.Facades);
        _scene.Set("FloorHeight", floor);
        _scene.SetTexture("Relief", 0, scenery.Relief);
        _scene.Set("ReliefArea", scenery.Scenery.MapArea);
        scenery.Draw(new Frustum(view.ViewProjection), view.Eye, 1, 0, surfaces == _mirror ? 0.8f : 0, count);
    }

    private void Light(Surfaces surfaces, in DrawView view, DrawFrame frame, SceneryOnCard scenery, float? mirrorHeight, DrawCount count)
    {
        Matrix4x4.Invert(view.ViewProjection, out var toWorld);
        var parts = surfaces.Parts;

        _occlusion.Use();
        _occlusion.SetTexture("Depth", 0, parts.Depth);
        _occlusion.SetTexture("Side", 1, parts.Colors[1]);
        _occlusion.Set("ToWorld", toWorld);
        _occlusion.Set("ViewProjection", view.ViewProjection);
        _occlusion.Set("Eye", view.Eye);
        _occlusion.Set("Clip", new Vector2(view.Near, view.Far));
        Fill(surfaces.Rough, count);

        _smooth.Use();
        _smooth.SetTexture("Image", 0, surfaces.Rough.Colors[0]);
        _smooth.SetTexture("Depth", 1, parts.Depth);
        _smooth.Set("PixelSize", new Vector2(1f / surfaces.Rough.Width, 1f / surfaces.Rough.Height));
        Fill(surfaces.Contact, count);

        _light.Use();
        AirValues.Set(_light, frame, view.Eye);
        uint[] textures = [parts.Colors[0], parts.Colors[1], parts.Colors[2], parts.Depth, surfaces.Contact.Colors[0], scenery.Relief, _mirror.Lit.Colors[0]];
        string[] names = ["Color", "Side", "GlowMap", "Depth", "Occlusion", "Relief", "Mirror"];
        for (var i = 0; i < names.Length; i++) _light.SetTexture(names[i], i, textures[i]);
        for (var i = 0; i < 4; i++) _light.SetTexture($"Lamps{i}", 7 + i, scenery.Lamps[i]);
        Span<Vector4> sizes = stackalloc Vector4[3];
        for (var i = 0; i < 3; i++)
        {
            _light.SetTexture($"Shadow{i}", 11 + i, _shadows[i].Depth);
            _light.Set($"ToShadow[{i}]", _shadowViews[i].ViewProjection);
            sizes[i] = new Vector4(ShadowRadii[i] * 2, ShadowDepth, 0, 0);
        }
        _light.Set("ShadowSize", sizes);
        _light.Set("ReliefArea", scenery.Scenery.MapArea);
        _light.Set("ToWorld", toWorld);
        _light.Set("Right", view.Right);
        _light.Set("Up", view.Up);
        _light.Set("PixelSize", new Vector2(0.75f / surfaces.Rough.Width, 0.75f / surfaces.Rough.Height));
        _light.Set("MirrorHeight", mirrorHeight ?? -1000);
        _light.Set("EdgeLight", 0.5f);
        Fill(surfaces.Lit, count);
    }

    private void Develop(Mood mood, DrawCount count)
    {
        _bloom.Use();
        _bloom.Set("Limit", 24f);
        var from = _surfaces.Lit;
        foreach (var to in _glow)
        {
            _bloom.SetTexture("Image", 0, from.Colors[0]);
            _bloom.Set("PixelSize", new Vector2(1f / from.Width, 1f / from.Height));
            _bloom.Set("Spread", from == _surfaces.Lit ? _scale : 1f);
            Fill(to, count);
            from = to;
        }

        _finish.Use();
        _finish.SetTexture("Image", 0, _surfaces.Lit.Colors[0]);
        _finish.SetTexture("Bloom0", 1, _glow[1].Colors[0]);
        _finish.SetTexture("Bloom1", 2, _glow[3].Colors[0]);
        _finish.SetTexture("Bloom2", 3, _glow[5].Colors[0]);
        AirValues.SetFilm(_finish, mood);
        Fill(_film, count);

        _shrink.Use();
        _shrink.SetTexture("Image", 0, _film.Colors[0]);
        _shrink.Set("Scale", _scale);
        Fill(_small, count);
    }

    /// Runs the current shader for every pixel of the target.
    private void Fill(RenderTarget target, DrawCount count)
    {
        target.Begin();
        Gl.Disable(GlName.DepthTest);
        Gl.Disable(GlName.CullFace);
        Gl.BindVertexArray(_nothing);
        Gl.DrawArrays(GlName.Triangles, 0, 3);
        Gl.Enable(GlName.DepthTest);
        Gl.Enable(GlName.CullFace);
        count.Calls++;
    }

    public void Dispose()
    {
        foreach (var target in (RenderTarget[])[.. _shadows, .. _glow, _film, _small]) target.Dispose();
        _surfaces.Dispose();
        _mirror.Dispose();
    }
}
