namespace Engine.Desktop.Drawing;

/// The look for graphics cards: surfaces first, then light in one pass, glow and colour grading.
internal sealed unsafe class RichPicture : IDisposable
{
    private const float WetMirror = 0.3f; // streets that are wetter mirror the city

    /// Shares of the picture's height by which wet roads and the sea stretch mirrored lights.
    private const float RoadStreak = 0.062f;
    private const float SeaStreak = 0.02f;

    /// The shares of the usual detail, and of the distance up to which trees are drawn, in mirrors and shadows.
    private const float PlainDetail = 0.33f;
    private const float PlainReach = 0.4f;
    private const int FootPixels = 256;

    /// Pixels per pixel of the window, along each edge, for which every card has enough memory.
    private const float LeastResolution = 0.5f;

    private readonly DrawKit _kit;
    private readonly FootMap _feet = new(FootPixels);
    private (int Width, int Height, float Resolution) _size;

    /// The requested size. The real one may be smaller if the card had too little memory.
    private (int Width, int Height, float Resolution) _wanted;
    private (int Pixels, float Distance, bool IsDetailed) _shade;
    private GraphicsQuality? _quality;

    /// For mirrors and distant shadows, which show few details.
    private GraphicsQuality _plainQuality = null!;

    /// For shadows near the eye. These need the trees' full shapes, because the shadow of a plainer shape would leave spots on the tree.
    private GraphicsQuality _nearShadeQuality = null!;
    private NearShadow _near = null!;
    private SunShadow[] _shadows = [];
    private int _nextShadow;
    private Surfaces _surfaces = null!;
    private Surfaces _mirror = null!;
    private RenderTarget _streaks = null!;
    private RenderTarget _film = null!;
    private RenderTarget _smooth = null!;
    private RenderTarget[] _glow = [];

    public RichPicture(int width, int height, GraphicsQuality quality, DrawKit kit)
    {
        _kit = kit;
        Fit(width, height, quality);
    }

    public uint Depth => _surfaces.Parts.Depth;

    /// Recreates only the targets whose size has changed: shadows don't depend on the window, and no target depends on the distance of
    /// details.
    public void Fit(int width, int height, GraphicsQuality quality)
    {
        if (_quality != quality)
        {
            _plainQuality = quality with
            {
                Detail = quality.Detail * PlainDetail,
                HouseDetail = (quality.HouseDetail ?? quality.Detail) * PlainDetail,
                TreeDistance = quality.TreeDistance * PlainReach,
                IsFine = false,
            };
            _nearShadeQuality = _plainQuality with { Detail = quality.Detail };
        }
        _quality = quality;
        var shade = (quality.ShadowPixels, quality.ShadowDistance, quality.Detail > 1);
        if (_shade != shade)
            MakeShadows(_shade = shade);
        var size = (width, height, quality.Resolution);
        if (_wanted == size)
            return;
        _wanted = size;
        while (!TryMakeTargets(size) && size.Resolution > LeastResolution)
            size.Resolution /= 2;
        _size = size;
    }

    private void MakeShadows((int Pixels, float Distance, bool IsDetailed) shade)
    {
        DropShadows();
        _near = new(shade.Pixels, 34, CopyChoice.Moving);
        var plainer = shade.IsDetailed ? 0 : 1;
        _shadows =
        [
            new(shade.Pixels, 42, plainer, 0.3f),
            new(shade.Pixels, shade.Distance, plainer + 1, 1.2f),
            new(shade.Pixels, 820, plainer + 2, 3.6f),
        ];
        _nextShadow = -1;
    }

    /// Creates all targets. Returns false if the card has too little memory. At the lowest resolution, errors are thrown instead.
    private bool TryMakeTargets((int Width, int Height, float Resolution) size)
    {
        DropTargets();
        Gl.TakeOutOfMemory(); // forgets an earlier error, so that only these targets count
        try
        {
            MakeTargets(size);
        }
        catch (InvalidOperationException) when (size.Resolution > LeastResolution)
        {
            return false;
        }
        return !Gl.TakeOutOfMemory();
    }

    private void MakeTargets((int Width, int Height, float Resolution) size)
    {
        var (width, height, resolution) = size;
        var fine = Math.Max((int)(width * resolution), 1);
        var high = Math.Max((int)(height * resolution), 1);
        _surfaces = new(fine, high, Math.Max(resolution, 1));
        _mirror = new(Math.Max(width / 2, 1), Math.Max(height / 2, 1), 1);
        _streaks = new(_mirror.Lit.Width, Math.Max(_mirror.Lit.Height / 2, 1), null, GlName.Rgba16F);
        _film = new(fine, high, null, GlName.Rgba8);
        _smooth = new(fine, high, null, GlName.Rgba8);
        _glow =
        [
            .. Enumerable
                .Range(1, 6)
                .Select(i => new RenderTarget(Math.Max(width >> i, 1), Math.Max(height >> i, 1), null, GlName.Rgba16F)),
        ];
    }

    public void Draw(DrawFrame frame, in DrawView view, SceneryOnCard scenery, RenderTarget target, DrawCount count)
    {
        Gl.Disable(GlName.Blend);
        Gl.Enable(GlName.CullFace);
        Gl.Enable(GlName.DepthTest);
        Gl.FrontFace(GlName.Clockwise);
        var mood = frame.Air.Mood;
        RefreshShadows(view, mood.ToSun, scenery, count);
        _near.Draw(view, mood.ToSun, _kit.Items, scenery, frame.Quality, _kit.Shaders, count);
        _feet.Draw(view, _kit, scenery, _nearShadeQuality, count);
        _near.Finish();
        _feet.Finish();
        _kit.Lights.Choose(frame, view.Eye);
        scenery.Sight.Look(view);

        var mirrorHeight = MirrorHeight(view, mood, scenery.Scenery, frame.Quality.IsFine);
        if (mirrorHeight is { } height)
        {
            DrawSurfaces(_mirror, view.Mirrored(height), frame, scenery, height - 0.05f, count);
            Light(_mirror, view.Mirrored(height), frame, scenery, null, count);
            DrawOut(height == scenery.Scenery.SeaLevel ? SeaStreak : RoadStreak, count);
        }
        DrawSurfaces(_surfaces, view, frame, scenery, null, count);
        Light(_surfaces, view, frame, scenery, mirrorHeight, count);

        var light = new SceneLight(frame, scenery, _near, _feet, _kit.Lights);
        _surfaces.Over.Begin();
        OverScene.Draw(_kit, frame, view, light, light.IsNight ? "NIGHT LINEAR " : "LINEAR ", _surfaces.Over.Height, count);
        Develop(frame, target, count);
    }

    /// Draws shadow maps that are out of date: all for the first picture, later at most one per picture, in turn.
    private void RefreshShadows(in DrawView view, Vector3 toSun, SceneryOnCard scenery, DrawCount count)
    {
        var first = _nextShadow;
        for (var i = 0; i < _shadows.Length; i++)
        {
            var next = (Math.Max(first, 0) + i) % _shadows.Length;
            if (!_shadows[next].Refresh(view, toSun, scenery, next == 0 ? _nearShadeQuality : _plainQuality, count) || first < 0)
                continue;
            _nextShadow = (next + 1) % _shadows.Length;
            return;
        }
        if (first < 0)
            _nextShadow = 0;
    }

    /// The height of the mirroring floor: wet streets, polished ones in the fine quality, otherwise the sea when it is near.
    private static float? MirrorHeight(in DrawView view, Mood mood, Scenery scenery, bool isFine)
    {
        if (mood.WetFloor is { } floor)
            return view.Eye.Y > floor + 0.1f ? floor : null;
        if (mood.Wet > WetMirror)
            return view.Eye.Y is > 0.1f and < 60 ? scenery.StreetLevel : null;
        if (isFine && view.Eye.Y is > 0.3f and < 25 && scenery.IsInland(view.Eye))
            return scenery.StreetLevel;
        return view.Eye.Y < 60 && view.Eye.Y > scenery.SeaLevel + 0.1f ? scenery.SeaLevel : null;
    }

    /// Draws the surfaces. A mirror's picture ends at the floor, and its front faces are reversed.
    private void DrawSurfaces(Surfaces surfaces, DrawView view, DrawFrame frame, SceneryOnCard scenery, float? floor, DrawCount count)
    {
        var isMirror = floor is not null;
        var isSea = floor < scenery.Scenery.SeaLevel && frame.Air.Mood.WetFloor is null; // the sea mirrors what is far away
        var seen = new Frustum(view.ViewProjection);
        surfaces.Parts.Begin(GlName.DepthBits | GlName.ColorBits);
        if (isMirror)
            Gl.FrontFace(GlName.CounterClockwise);
        scenery.Draw(
            new(
                "scene.frag",
                isMirror ? "MIRRORED"
                    : frame.Quality.IsFine ? "FINE"
                    : "",
                shader =>
                {
                    AirValues.Set(shader, frame, view.Eye);
                    shader.Set("ViewProjection", view.ViewProjection);
                    shader.Set("Facades", scenery.Facades);
                    shader.Set("FloorHeight", floor ?? 0);
                    shader.Set("InSight", isMirror ? default : view.InSight);
                    shader.Set("Peephole", view.Peephole);
                    shader.SetTexture("Relief", 0, scenery.Relief);
                    shader.SetTexture("Patterns", 1, scenery.Patterns, GlName.TextureLayers);
                    shader.Set("ReliefArea", scenery.Scenery.MapArea);
                },
                seen,
                view.Eye,
                isMirror ? _plainQuality : frame.Quality
            )
            {
                Coarser = isMirror
                    ? isSea
                        ? 2
                        : 1
                    : 0,
                Smallest = isMirror ? 0.8f : 0,
                Sight = isMirror ? null : scenery.Sight,
                InSight = isMirror ? default : view.InSight,
                HasPeephole = view.Peephole > 0,
            },
            count
        );

        _kit.Items.Draw(
            new(
                _kit.Shaders,
                "meshsurface.frag",
                "",
                seen,
                view.Sees,
                shader =>
                {
                    shader.Set("ViewProjection", view.ViewProjection);
                    shader.Set("Eye", view.Eye);
                }
            )
            {
                Way = isMirror ? null : new(view.Eye, view.InSight),
            },
            count
        );
        Gl.FrontFace(isMirror ? GlName.Clockwise : GlName.CounterClockwise);
        if (!isMirror)
            DrawOutlines(surfaces, view, seen, count);
        Gl.FrontFace(GlName.Clockwise);
    }

    private void DrawOutlines(Surfaces surfaces, DrawView view, in Frustum seen, DrawCount count)
    {
        var pixel = new Vector2(1f / surfaces.Parts.Width, 1f / surfaces.Parts.Height);
        _kit.Items.Draw(
            new(
                _kit.Shaders,
                "meshsurface.frag",
                "OUTLINE",
                seen,
                view.Sees,
                shader =>
                {
                    shader.Set("ViewProjection", view.ViewProjection);
                    shader.Set("Eye", view.Eye);
                    shader.Set("PixelSize", pixel);
                    shader.Set("OutlinePixels", 1.1f * _size.Resolution);
                }
            )
            {
                OnlyFigures = true,
                Way = new(view.Eye, view.InSight),
            },
            count
        );
    }

    private void Light(Surfaces surfaces, in DrawView view, DrawFrame frame, SceneryOnCard scenery, float? mirrorHeight, DrawCount count)
    {
        Matrix4x4.Invert(view.ViewProjection, out var toWorld);
        FindContacts(surfaces, view, toWorld, count);
        FindSun(surfaces, view, toWorld, frame.Air.Mood.ToSun, count);

        var light = _kit.Use("light.frag", frame.Quality.IsFine && surfaces == _surfaces ? "FINE" : "");
        AirValues.Set(light, frame, view.Eye);
        _kit.Lights.Tell(light);
        ReadOnlySpan<uint> textures =
        [
            .. surfaces.Parts.Colors,
            surfaces.Parts.Depth,
            surfaces.Contact.Colors[0],
            surfaces.Sun.Colors[0],
            scenery.Relief,
            _streaks.Colors[0],
            _feet.Map,
            _shadows[2].Map,
        ];
        ReadOnlySpan<string> names = ["Color", "Side", "GlowMap", "Depth", "Occlusion", "Sun", "Relief", "Mirror", "Feet", "Shadow2"];
        for (var i = 0; i < names.Length; i++)
            light.SetTexture(names[i], i, textures[i]);
        for (var i = 0; i < 4; i++)
            light.SetTexture($"Lamps{i}", names.Length + i, scenery.LampsFor(view.Eye, i));
        light.Set("ToShadow2", _shadows[2].ToMap);
        light.Set("ToFeet", _feet.ToMap);
        light.Set("ReliefArea", scenery.Scenery.MapArea);
        light.Set("ToWorld", toWorld);
        light.Set("Right", view.Right);
        light.Set("Up", view.Up);
        light.Set("PixelSize", new Vector2(0.75f / surfaces.Rough.Width, 0.75f / surfaces.Rough.Height));
        light.Set("MirrorHeight", mirrorHeight ?? -1000);
        light.Set("EdgeLight", 0.5f);
        _kit.Screen.Fill(surfaces.Lit, count);
    }

    private void FindContacts(Surfaces surfaces, in DrawView view, in Matrix4x4 toWorld, DrawCount count)
    {
        var parts = surfaces.Parts;
        var occlusion = _kit.Use("occlusion.frag");
        occlusion.SetTexture("Depth", 0, parts.Depth);
        occlusion.SetTexture("Side", 1, parts.Colors[1]);
        occlusion.Set("ToWorld", toWorld);
        occlusion.Set("ViewProjection", view.ViewProjection);
        occlusion.Set("Eye", view.Eye);
        occlusion.Set("Clip", new Vector2(view.Near, view.Far));
        _kit.Screen.Fill(surfaces.Rough, count);

        var smooth = _kit.Use("smooth.frag");
        smooth.SetTexture("Image", 0, surfaces.Rough.Colors[0]);
        smooth.SetTexture("Depth", 1, parts.Depth);
        smooth.Set("PixelSize", new Vector2(1f / surfaces.Rough.Width, 1f / surfaces.Rough.Height));
        _kit.Screen.Fill(surfaces.Contact, count);
    }

    private void FindSun(Surfaces surfaces, in DrawView view, in Matrix4x4 toWorld, Vector3 toSun, DrawCount count)
    {
        var sun = _kit.Use("sun.frag");
        ReadOnlySpan<uint> textures = [.. surfaces.Parts.Colors, surfaces.Parts.Depth, _near.Map];
        ReadOnlySpan<string> names = ["Color", "Side", "GlowMap", "Depth", "NearMap"];
        for (var i = 0; i < names.Length; i++)
            sun.SetTexture(names[i], i, textures[i]);
        Span<Vector4> sizes = stackalloc Vector4[3];
        for (var i = 0; i < 3; i++)
        {
            sun.SetTexture($"Shadow{i}", names.Length + i, _shadows[i].Map);
            sun.Set($"ToShadow[{i}]", _shadows[i].ToMap);
            sizes[i] = _shadows[i].Size;
        }
        sun.Set("ShadowSize", sizes);
        sun.Set("ToNear", _near.ToMap);
        sun.Set("ToWorld", toWorld);
        sun.Set("Eye", view.Eye);
        sun.Set("ToSun", toSun);
        _kit.Screen.Fill(surfaces.Sun, count);
    }

    /// Stretches mirrored lights vertically, as water does.
    private void DrawOut(float reach, DrawCount count)
    {
        var streak = _kit.Use("streak.frag");
        streak.SetTexture("Image", 0, _mirror.Lit.Colors[0]);
        streak.Set("Reach", reach);
        _kit.Screen.Fill(_streaks, count);
    }

    private void Develop(DrawFrame frame, RenderTarget target, DrawCount count)
    {
        var from = _surfaces.Lit;
        foreach (var to in _glow)
        {
            var bloom = _kit.Use("bloom.frag");
            bloom.Set("Limit", 24f);
            bloom.SetTexture("Image", 0, from.Colors[0]);
            bloom.Set("PixelSize", new Vector2(1f / from.Width, 1f / from.Height));
            bloom.Set("Spread", from == _surfaces.Lit ? _size.Resolution : 1f);
            _kit.Screen.Fill(to, count);
            from = to;
        }

        var finish = _kit.Use("finish.frag");
        finish.SetTexture("Image", 0, _surfaces.Lit.Colors[0]);
        finish.SetTexture("Bloom0", 1, _glow[1].Colors[0]);
        finish.SetTexture("Bloom1", 2, _glow[3].Colors[0]);
        finish.SetTexture("Bloom2", 3, _glow[5].Colors[0]);
        AirValues.SetFilm(finish, frame);
        _kit.Screen.Fill(_film, count);

        if (_size.Resolution < 2)
        {
            _kit.Enlarge(_film, _smooth, target, count);
            return;
        }
        var shrink = _kit.Use("shrink.frag");
        shrink.SetTexture("Image", 0, _film.Colors[0]);
        shrink.Set("Scale", (int)_size.Resolution);
        _kit.Screen.Fill(target, count);
    }

    public void Dispose()
    {
        DropTargets();
        DropShadows();
        _feet.Dispose();
    }

    private void DropTargets()
    {
        foreach (var target in (IDisposable?[])[.. _glow, _streaks, _film, _smooth, _surfaces, _mirror])
            target?.Dispose();
        _glow = [];
        _streaks = _film = _smooth = null!;
        _surfaces = _mirror = null!;
    }

    private void DropShadows()
    {
        foreach (var shadow in (IDisposable?[])[.. _shadows, _near])
            shadow?.Dispose();
    }
}
