namespace Engine.Rendering;

/// All renderers, lights and cameras that are active now.
internal sealed class DrawStage : EngineModule
{
    private (Frustum Frustum, Layers Sees)[] _views = [];
    private readonly List<Renderer> _renderers = [];

    /// Which of the renderers are idle. Most are, and visiting each of them would take longest.
    private readonly List<bool> _areIdle = [];
    private readonly List<SceneCamera> _cameras = [];
    private readonly List<Light> _lights = [];
    private readonly List<RenderVolume> _volumes = [];
    private readonly List<VisibilityGroup> _groups = [];

    /// Lines without a duration are removed by the real clock, because the game's clock stands still while the game is paused.
    private readonly List<(Vector3 From, Vector3 To, Color Color, double Until, bool IsReal)> _lines = [];
    private readonly DrawFrame _frame = new();

    /// Seconds after which the numbers of the shaders' time get coarse. It begins anew while no world is seen that would leap.
    private const double LongTime = 3600;
    private double _timeBegan;

    /// Runs after the camera rig and the layout.
    public override int Order => 100;

    /// Rises whenever visibility is worked out anew.
    public int Looks { get; private set; }

    /// The cameras by order, then by switching on.
    public IReadOnlyList<SceneCamera> Cameras => _cameras;
    public IReadOnlyList<Light> Lights => _lights;
    public DetailChoice Details { get; } = new();

    public void Add(Renderer renderer)
    {
        renderer.Slot = _renderers.Count;
        _renderers.Add(renderer);
        _areIdle.Add(renderer.IsIdle);
    }

    /// Skips the renderer while it is idle.
    public void Rest(Renderer renderer)
    {
        if (renderer.Slot < 0)
            return;
        _areIdle[renderer.Slot] = renderer.IsIdle;
        if (renderer.IsIdle)
            Hide(renderer);
    }

    public void Remove(Renderer renderer)
    {
        if (renderer.Slot < 0)
            return;
        var last = _renderers[^1];
        _renderers[last.Slot = renderer.Slot] = last;
        _renderers.RemoveAt(_renderers.Count - 1);
        _areIdle[renderer.Slot] = _areIdle[^1];
        _areIdle.RemoveAt(_areIdle.Count - 1);
        renderer.Slot = -1;
        Hide(renderer);
    }

    public void Add(SceneCamera camera) => _cameras.Add(camera);

    public void Remove(SceneCamera camera) => _cameras.Remove(camera);

    public void Add(Light light) => _lights.Add(light);

    public void Remove(Light light) => _lights.Remove(light);

    public void Add(RenderVolume volume) => _volumes.Add(volume);

    public void Remove(RenderVolume volume) => _volumes.Remove(volume);

    public void Add(VisibilityGroup group) => _groups.Add(group);

    public void Remove(VisibilityGroup group) => _groups.Remove(group);

    public void AddLine(Vector3 from, Vector3 to, Color color, float seconds) =>
        _lines.Add((from, to, color, seconds > 0 ? Current.Clock.Now + seconds : Current.Clock.RealNow, seconds <= 0));

    /// The last active camera that draws to the screen.
    public SceneCamera? MainCamera
    {
        get
        {
            SceneCamera? main = null;
            foreach (var camera in _cameras)
                if (camera.Target is null && (main is null || camera.Order >= main.Order))
                    main = camera;
            return main;
        }
    }

    /// The nearest camera that may see the point; null if there is none.
    public SceneCamera? CameraNear(Vector3 point)
    {
        if (_cameras.Count == 1)
            return _cameras[0];
        SceneCamera? nearest = null;
        var best = float.MaxValue;
        foreach (var camera in _cameras)
        {
            var distance = Vector3.DistanceSquared(camera.Transform.Position, point);
            if (distance < best)
            {
                nearest = camera;
                best = distance;
            }
        }
        return nearest;
    }

    /// Raises the events of objects that became visible or hidden. Runs before the update.
    public override void Begin()
    {
        for (var i = _groups.Count - 1; i >= 0; i--)
            _groups[i].Look();
    }

    public override void Present()
    {
        foreach (var camera in _cameras)
            camera.TakePose();
        foreach (var light in _lights)
            light.TakePose();
        if (Current.Host.IsShown)
        {
            Details.Choose(this);
            LookAround();
        }
        else
            for (var i = 0; i < _renderers.Count; i++)
                if (!_areIdle[i])
                    _renderers[i].TakePose();
        Current.Graphics.RefreshVolumes();
        if (_lines.Count > 0)
            DropLines(Current.Clock.Now, Current.Clock.RealNow);
    }

    private void Hide(Renderer renderer)
    {
        if (renderer.IsVisible)
            Looks++;
        renderer.IsVisible = false;
    }

    private void DropLines(double now, double realNow) => _lines.RemoveAll(line => line.Until < (line.IsReal ? realNow : now));

    public RenderGrade GradeAt(Vector3? eye)
    {
        var grade = RenderGrade.Plain;
        if (eye is not { } point)
            return grade;
        _volumes.Sort(static (one, other) => one.Priority.CompareTo(other.Priority));
        foreach (var volume in _volumes)
            grade = RenderGrade.Blend(grade, volume.Grade, volume.ShareAt(point));
        return grade;
    }

    public override void Draw(float share)
    {
        if (Current.Host.Settings.Renderer is not { } device)
            return;
        device.Draw(Fill(share));
    }

    public DrawFrame Fill(float share)
    {
        var frame = _frame;
        var graphics = Current.Graphics;
        frame.Clear();
        frame.ShowsWorld = graphics.ShowsWorld;
        frame.HoldsPicture = graphics.HoldsPicture;
        frame.Air = graphics.Air;
        frame.Grade = graphics.Grade;
        frame.Quality = graphics.Quality;
        frame.Globals = graphics.Globals;
        frame.Passes = (IReadOnlyList<RenderPass>)graphics.Passes;
        foreach (var sheet in Current.Ui.Sheets)
        {
            sheet.Paint();
            frame.Interface.Add(sheet);
        }
        if (Current.Clock.Now - _timeBegan > LongTime && (!frame.ShowsWorld || frame.Interface.Exists(static sheet => sheet.HidesWorld)))
            _timeBegan = Current.Clock.Now;
        var before = frame.Time;
        frame.Time = (float)(Current.Clock.Now - _timeBegan);
        frame.Sailed = frame.Air.Vessel is { } vessel ? frame.Sailed + vessel.Speed * Math.Max(frame.Time - before, 0) : 0;
        if (!frame.ShowsWorld)
            return frame;

        foreach (var camera in _cameras)
            frame.Views.Add(camera.ViewAt(share));
        SortByOrder(frame.Views);
        if (frame.Views.Count > 0)
            frame.Air.LookFrom(frame.Views[^1].Eye);
        foreach (var light in _lights)
            light.Draw(frame, share);
        Overlay(graphics.Passes, static (renderer, material) => (renderer.Overlays ??= []).Add(material));
        for (var i = 0; i < _renderers.Count; i++)
            if (!_areIdle[i] && _renderers[i] is { MustDraw: true } renderer)
                renderer.Draw(frame, share);
        Overlay(graphics.Passes, static (renderer, _) => renderer.Overlays = null);
        DrawLines(frame);
        return frame;
    }

    private void SortByOrder(List<DrawView> views)
    {
        // The views are sorted in place: they are few, and nearly always sorted already. Views into textures come first, because other
        // views may show the textures.
        for (var i = 1; i < views.Count; i++)
        for (var j = i; j > 0 && Rank(_cameras[j]) < Rank(_cameras[j - 1]); j--)
        {
            (views[j], views[j - 1]) = (views[j - 1], views[j]);
            (_cameras[j], _cameras[j - 1]) = (_cameras[j - 1], _cameras[j]);
        }

        static long Rank(SceneCamera camera) => camera.Order + (camera.Target is null ? 1L << 40 : 0);
    }

    private static void Overlay(IList<RenderPass> passes, Action<Renderer, Material> action)
    {
        foreach (var pass in passes)
            if (pass is OverlayPass { IsOn: true, Material: { } material } overlay)
                foreach (var renderer in overlay.Renderers)
                    action(renderer, material);
    }

    /// Stores the place of every renderer, and works out which are in sight.
    private void LookAround()
    {
        if (_views.Length < _cameras.Count)
            _views = new (Frustum, Layers)[_cameras.Count * 2];
        var views = _views.AsSpan(0, _cameras.Count);
        for (var i = 0; i < views.Length; i++)
            views[i] = (new(_cameras[i].ViewNow.ViewProjection), _cameras[i].Sees);
        Looks++;
        for (var i = 0; i < _renderers.Count; i++)
        {
            if (_areIdle[i])
                continue;
            var renderer = _renderers[i];
            renderer.TakePose();
            renderer.IsVisible = false;
            if (renderer.IsStoodIn)
                continue;
            var bounds = renderer.Bounds;
            foreach (ref readonly var view in views)
                if (view.Frustum.Touches(bounds) && view.Sees.Contains(renderer.SceneObject.Layer))
                {
                    renderer.IsVisible = true;
                    break;
                }
        }
    }

    private void DrawLines(DrawFrame frame)
    {
        if (_lines.Count == 0)
            return;
        var first = frame.Flats.Count;
        foreach (var (from, to, color, _, _) in _lines)
        {
            var way = to - from;
            var tint = new Vector4(color.R, color.G, color.B, color.A);
            frame.Flats.AddStretch(new(from, way, 0.03f, 0, tint), new(to, way, 0.03f, 1, tint));
        }
        frame.Shapes.Add(new(SceneGraphics.PlainMaterial, null, first, frame.Flats.Count - first, _lines[0].From));
    }
}
