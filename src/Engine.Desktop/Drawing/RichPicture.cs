namespace Engine.Desktop.Drawing;

/// The look for graphics cards: surfaces first, then light in one pass, glow and film.
internal sealed unsafe class RichPicture : IDisposable
{
    private static readonly float[] ShadowRadii = [42, 170, 820];        // metres
    private static readonly float[] SmallestShadow = [0.3f, 1.2f, 2.6f]; // metres
    private const float ShadowDepth = 2600;                              // metres

    private readonly uint _nothing = Gl.New(Gl.GenVertexArrays);
    private readonly ShaderSet _shaders;
    private readonly ItemTable _items;
    private readonly FlatTable _flats;
    private readonly NearShadow _near = new(2048, 34);
    private readonly int _scale;
    private readonly RenderTarget[] _shadows, _glow;
    private readonly DrawView[] _shadowViews = new DrawView[ShadowRadii.Length];
    private readonly Surfaces _surfaces, _mirror;
    private readonly RenderTarget _film, _over;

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

    public RichPicture(int width, int height, GraphicsQuality quality, ShaderSet shaders, ItemTable items, FlatTable flats)
    {
        (_shaders, _items, _flats) = (shaders, items, flats);
        _scale = Math.Max((int)MathF.Round(quality.Resolution), 1);
        _shadows = [.. ShadowRadii.Select(_ => new RenderTarget(quality.ShadowPixels, quality.ShadowPixels, RenderTarget.NewDepth))];
        _surfaces = new(width, height, _scale);
        _mirror = new(width / 2, height / 2, 1);
        _film = new(width * _scale, height * _scale, null, GlName.Rgba8);
        _over = new(_surfaces.Lit, _surfaces.Parts.Depth);
        _glow = [.. Enumerable.Range(1, 6).Select(i => new RenderTarget(Math.Max(width >> i, 1), Math.Max(height >> i, 1), null, GlName.Rgba16F))];
    }

    public void Draw(DrawFrame frame, in DrawView view, SceneryOnCard scenery, RenderTarget target, DrawCount count)
    {
        Gl.Disable(GlName.Blend);
        Gl.Enable(GlName.CullFace);
        Gl.Enable(GlName.DepthTest);
        var mood = frame.Air.Mood;
        DrawShadows(frame, view, scenery, count);
        _near.Draw(view, mood.ToSun, _items, _shaders, count);

        var mirror = MirrorHeight(view, mood);
        if (mirror is { } height)
        {
            DrawSurfaces(_mirror, view.Mirrored(height), frame, scenery, height - 0.05f, GlName.CounterClockwise, count);
            Light(_mirror, view.Mirrored(height), frame, scenery, null, count);
        }
        DrawSurfaces(_surfaces, view, frame, scenery, -1000, GlName.Clockwise, count);
        Light(_surfaces, view, frame, scenery, mirror, count);
        DrawOver(frame, view, scenery, count);
        Develop(frame, target, count);
    }

    /// Wet streets at night, else the sea.
    private static float? MirrorHeight(in DrawView view, Mood mood) => mood.Wet > 0.3f ? 0.02f : view.Eye.Y < 60 ? -1.2f : null;

    private void DrawShadows(DrawFrame frame, in DrawView view, SceneryOnCard scenery, DrawCount count)
    {
        var mood = frame.Air.Mood;
        Gl.FrontFace(GlName.Clockwise);
        for (var i = 0; i < _shadows.Length; i++)
        {
            var level = Vector3.Normalize(view.Forward with { Y = Math.Min(view.Forward.Y, 0) });
            var middle = view.Eye + level * ShadowRadii[i] * 0.88f;
            if (i == 2) middle.Y = 0;
            _shadowViews[i] = DrawView.Parallel(Place.Facing(middle + mood.ToSun * ShadowDepth * 0.5f, -mood.ToSun), ShadowRadii[i], ShadowDepth);
            _shadows[i].Begin(GlName.DepthBits);
            var toMap = _shadowViews[i].ViewProjection;
            scenery.Draw("depth.frag", "DEPTH", shader => shader.Set("ViewProjection", toMap), new Frustum(toMap), view.Eye, frame.Quality.Detail, i, SmallestShadow[i], count);
        }
    }

    private void DrawSurfaces(Surfaces surfaces, in DrawView view, DrawFrame frame, SceneryOnCard scenery, float floor, uint front, DrawCount count)
    {
        surfaces.Parts.Begin(GlName.DepthBits | GlName.ColorBits);
        Gl.FrontFace(front);
        var seen = view;
        scenery.Draw("scene.frag", "", shader =>
        {
            AirValues.Set(shader, frame, seen.Eye);
            shader.Set("ViewProjection", seen.ViewProjection);
            shader.Set("Facades", scenery.Facades);
            shader.Set("FloorHeight", floor);
            shader.SetTexture("Relief", 0, scenery.Relief);
            shader.Set("ReliefArea", scenery.Scenery.MapArea);
        }, new Frustum(view.ViewProjection), view.Eye, frame.Quality.Detail, surfaces == _mirror ? 1 : 0, surfaces == _mirror ? 0.8f : 0, count);
        _items.Draw(new(_shaders, "meshsurface.frag", "", new Frustum(view.ViewProjection), view.Sees, shader => shader.Set("ViewProjection", seen.ViewProjection)), count);
        if (surfaces == _mirror) return;
        Gl.FrontFace(GlName.CounterClockwise);
        var pixel = new Vector2(1f / surfaces.Parts.Width, 1f / surfaces.Parts.Height);
        _items.Draw(new(_shaders, "meshsurface.frag", "OUTLINE", new Frustum(view.ViewProjection), view.Sees, shader =>
        {
            shader.Set("ViewProjection", seen.ViewProjection);
            shader.Set("Eye", seen.Eye);
            shader.Set("PixelSize", pixel);
            shader.Set("OutlinePixels", 1.1f * _scale);
        }) { OnlyFigures = true }, count);
        Gl.FrontFace(GlName.Clockwise);
    }

    private void Light(Surfaces surfaces, in DrawView view, DrawFrame frame, SceneryOnCard scenery, float? mirrorHeight, DrawCount count)
    {
        Matrix4x4.Invert(view.ViewProjection, out var toWorld);
        var parts = surfaces.Parts;

        var occlusion = _shaders.Get("full.vert", "occlusion.frag");
        occlusion.Use();
        occlusion.SetTexture("Depth", 0, parts.Depth);
        occlusion.SetTexture("Side", 1, parts.Colors[1]);
        occlusion.Set("ToWorld", toWorld);
        occlusion.Set("ViewProjection", view.ViewProjection);
        occlusion.Set("Eye", view.Eye);
        occlusion.Set("Clip", new Vector2(view.Near, view.Far));
        Fill(surfaces.Rough, count);

        var smooth = _shaders.Get("full.vert", "smooth.frag");
        smooth.Use();
        smooth.SetTexture("Image", 0, surfaces.Rough.Colors[0]);
        smooth.SetTexture("Depth", 1, parts.Depth);
        smooth.Set("PixelSize", new Vector2(1f / surfaces.Rough.Width, 1f / surfaces.Rough.Height));
        Fill(surfaces.Contact, count);

        var light = _shaders.Get("full.vert", "light.frag");
        light.Use();
        AirValues.Set(light, frame, view.Eye);
        uint[] textures = [parts.Colors[0], parts.Colors[1], parts.Colors[2], parts.Depth, surfaces.Contact.Colors[0], scenery.Relief, _mirror.Lit.Colors[0]];
        string[] names = ["Color", "Side", "GlowMap", "Depth", "Occlusion", "Relief", "Mirror"];
        for (var i = 0; i < names.Length; i++) light.SetTexture(names[i], i, textures[i]);
        for (var i = 0; i < 4; i++) light.SetTexture($"Lamps{i}", 7 + i, scenery.Lamps[i]);
        Span<Vector4> sizes = stackalloc Vector4[3];
        for (var i = 0; i < 3; i++)
        {
            light.SetTexture($"Shadow{i}", 11 + i, _shadows[i].Depth);
            light.Set($"ToShadow[{i}]", _shadowViews[i].ViewProjection);
            sizes[i] = new Vector4(ShadowRadii[i] * 2, ShadowDepth, 0, 0);
        }
        light.Set("ShadowSize", sizes);
        light.Set("ReliefArea", scenery.Scenery.MapArea);
        light.Set("ToWorld", toWorld);
        light.Set("Right", view.Right);
        light.Set("Up", view.Up);
        light.Set("PixelSize", new Vector2(0.75f / surfaces.Rough.Width, 0.75f / surfaces.Rough.Height));
        light.Set("MirrorHeight", mirrorHeight ?? -1000);
        light.Set("EdgeLight", 0.5f);
        light.SetTexture("NearMap", 14, _near.Map);
        light.Set("ToNear", _near.ToMap);
        Fill(surfaces.Lit, count);
    }

    /// What can be seen through, lit at once.
    private void DrawOver(DrawFrame frame, DrawView view, SceneryOnCard scenery, DrawCount count)
    {
        var light = new SceneLight(frame, scenery, _near);
        var night = light.IsNight ? "NIGHT " : "";
        _over.Begin();
        Gl.Enable(GlName.Blend);
        Gl.DepthMask(0);
        _items.DrawBlended(new(_shaders, "meshlight.frag", night + "LINEAR BLENDED", new Frustum(view.ViewProjection), view.Sees, shader => light.Tell(shader, view)), view.Eye, count);
        _flats.Draw(frame, view, "LINEAR", _over.Height, shader => light.Tell(shader, view), count);
        Gl.DepthMask(1);
        Gl.Disable(GlName.Blend);
    }

    private void Develop(DrawFrame frame, RenderTarget target, DrawCount count)
    {
        var bloom = _shaders.Get("full.vert", "bloom.frag");
        bloom.Use();
        bloom.Set("Limit", 24f);
        var from = _surfaces.Lit;
        foreach (var to in _glow)
        {
            bloom.SetTexture("Image", 0, from.Colors[0]);
            bloom.Set("PixelSize", new Vector2(1f / from.Width, 1f / from.Height));
            bloom.Set("Spread", from == _surfaces.Lit ? _scale : 1f);
            Fill(to, count);
            from = to;
        }

        var finish = _shaders.Get("full.vert", "finish.frag");
        finish.Use();
        finish.SetTexture("Image", 0, _surfaces.Lit.Colors[0]);
        finish.SetTexture("Bloom0", 1, _glow[1].Colors[0]);
        finish.SetTexture("Bloom1", 2, _glow[3].Colors[0]);
        finish.SetTexture("Bloom2", 3, _glow[5].Colors[0]);
        AirValues.SetFilm(finish, frame);
        Fill(_film, count);

        var shrink = _shaders.Get("full.vert", "shrink.frag");
        shrink.Use();
        shrink.SetTexture("Image", 0, _film.Colors[0]);
        shrink.Set("Scale", _scale);
        Fill(target, count);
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
        foreach (var target in (RenderTarget[])[.. _shadows, .. _glow, _film, _over]) target.Dispose();
        _surfaces.Dispose();
        _mirror.Dispose();
    }
}
