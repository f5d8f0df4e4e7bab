using System.Runtime.CompilerServices;

namespace Engine.Desktop.Drawing;

/// Draws whole pictures into the window. Use it only on the thread that has the window's context.
internal sealed unsafe class WindowPainter
{
    /// The start counts as over after this many pictures of the world.
    private const int Settled = 60;

    /// The driver's code is released again after so many pictures: one rare shader loads 20 MB of the driver's compiler.
    private const int Round = 300;

    private readonly bool _isForFiles;
    private readonly bool _keepsPicture;
    private readonly DrawKit _kit = new();
    private readonly PlainPicture _plain;
    private readonly PlainPicture _inner;
    private readonly ScreenPasses _passes;
    private readonly InterfaceDrawer _interface;
    private readonly Sharpness _sharpness = new();
    private readonly ConditionalWeakTable<Scenery, SceneryOnCard> _sceneries = [];
    private RichPicture? _rich;

    /// Shows the pictures on another thread, where this is possible; otherwise null.
    private readonly ShowThread? _show;

    /// The last picture, and the one before it, which may still be waiting to be shown while the next one is drawn.
    private RenderTarget? _picture;
    private RenderTarget? _before;
    private int _worlds;
    private bool _isPlain;

    public WindowPainter(bool isForFiles, bool keepsPicture)
    {
        _isForFiles = isForFiles;
        _keepsPicture = keepsPicture;
        Facts = new(Gl.Text(GlName.Renderer), "OpenGL", 33) { IsSoftware = !isForFiles && Gl.IsSoftware };
        if (Facts.IsSoftware && !DriverCache.IsMade)
            WarmUp.Begin();
        _plain = new(_kit);
        _inner = new(_kit);
        _passes = new(_kit);
        _interface = new(_kit);
        _show = isForFiles ? null : ShowThread.TryStart();
    }

    public GraphicsFacts Facts { get; }

    /// Without a graphics card the world is drawn at this share of the window's width and height. Null adapts it to the processor's speed.
    public float? WorldShare { get; set; }

    /// Calls and triangles of the last picture.
    public DrawCount Count { get; private set; } = new();
    public int ShaderChanges { get; private set; }

    /// Errors in parts of pictures, for the game's log.
    public IEnumerable<(Exception Error, string Where)> TakeFaults()
    {
        while (_kit.Faults.TryDequeue(out var fault))
            yield return fault;
    }

    /// Work that can be done before the first picture.
    public IEnumerable<Action> Errands =>
        (Facts.IsSoftware ? WarmUp.For(Mood.Day, _kit, _plain) : WarmUp.ForCard(_kit, _plain, () => _isPlain)).Prepend(() =>
            _interface.WarmUp(null)
        );

    /// Work that can be done before the first picture of a scenery. The hour of that picture is unknown, so a dark one is used.
    public IEnumerable<Action> ErrandsFor(Scenery scenery) =>
        [() => WarmUp.Draw(scenery, OnCard(scenery), _kit, _plain), .. WarmUp.For(Mood.Dark, _kit, _plain), DriverMemory.ForgetCode];

    public void Draw(DrawFrame frame, int width, int height)
    {
        var (count, uses) = (new DrawCount(), ShaderProgram.Uses);
        _isPlain = frame.Quality.IsPlain;
        _show?.Wait(1);
        (_picture, _before) = (PictureOf(width, height), _picture);
        _interface.Prepare(frame.Interface, frame.Views.Count > 0 ? frame.Views[^1] : null, width, height);
        var isWorldSeen = IsWorldSeen(frame);
        if (!isWorldSeen || !frame.Views.Exists(static view => view.Target is null))
            _picture.Begin(GlName.ColorBits);
        if (isWorldSeen)
            DrawWorld(frame, _picture, count);
        else
            _sharpness.Rest();
        _picture.Begin();
        _interface.Draw(count);
        if (_show is not null)
            _show.Add(_picture);
        else
            DesktopWindow.Show();
        // While a full-screen window covers the world, its unused textures are kept. Otherwise all would be missing at once.
        if (isWorldSeen || !frame.ShowsWorld)
            _kit.Textures.NextFrame();
        Count = count;
        ShaderChanges = ShaderProgram.Uses - uses;
    }

    /// Waits until the last picture is on the screen and all work for it is done.
    public void Complete()
    {
        Gl.Finish();
        _show?.Wait(0);
    }

    /// The last picture: four bytes a pixel, the lowest row first.
    public (int Width, int Height, byte[] Pixels) Read()
    {
        if (_picture is null || !_keepsPicture)
            throw new InvalidOperationException("There is no picture to save.");
        return (_picture.Width, _picture.Height, _picture.Read());
    }

    /// Whether the world must be drawn. Not under a full-screen window, unless the window shows a camera's picture.
    private bool IsWorldSeen(DrawFrame frame)
    {
        if (!frame.ShowsWorld || frame.Views.Count == 0)
            return false;
        if (!frame.Interface.Exists(static sheet => sheet.HidesWorld))
            return true;
        foreach (var view in frame.Views)
            if (view.Target is { } target && _interface.Shows(target))
                return true;
        return false;
    }

    private SceneryOnCard OnCard(Scenery scenery) => _sceneries.GetValue(scenery, scenery => new(scenery, _kit.Shaders, _isForFiles));

    private void DrawWorld(DrawFrame frame, RenderTarget picture, DrawCount count)
    {
        if (++_worlds == 1)
            WarmUp.Pause();
        _sharpness.Next();
        _kit.Items.Prepare(frame);
        _kit.Flats.Prepare(frame);
        var scenery = OnCard(frame.Scenery.Count > 0 ? frame.Scenery[0] : NoScenery.Instance);
        scenery.Begin(frame);
        if (_worlds == Settled)
        {
            WarmUp.GoOn();
            LargePages.Rest();
        }
        if (_worlds % Round == Settled)
            Task.Run(DriverMemory.ForgetCode);
        foreach (var view in frame.Views)
        {
            if (view.Target is { } target)
            {
                // Without a graphics card this takes as long as the world, so it is done only while the texture is shown.
                var inner = _kit.Textures.TargetOf(target);
                if (Facts.IsSoftware && !_interface.Shows(target) && !_kit.Textures.WasRead(target))
                    continue;
                var air = frame.Air;
                frame.Air = view.Air ?? air;
                _inner.Draw(frame, view, scenery, inner, Facts.IsSoftware ? 1 : 2, count);
                frame.Air = air;
                continue;
            }
            if (frame.Quality.IsPlain)
            {
                var share = Facts.IsSoftware ? WorldShare ?? _sharpness.Share : frame.Quality.Resolution;
                _plain.Draw(frame, view, scenery, picture, share, count);
            }
            else
                Rich(picture, frame.Quality).Draw(frame, view, scenery, picture, count);
            _passes.Draw(frame, view, picture, frame.Quality.IsPlain ? _plain.Depth : _rich!.Depth, count);
        }
    }

    /// The target for the next picture. Reuses the one from before the last picture if the size is the same.
    private RenderTarget PictureOf(int width, int height)
    {
        if (_before is not null && _before.Width == width && _before.Height == height)
            return _before;
        _show?.Wait(0);
        _before?.Dispose();
        return _keepsPicture || _show is not null ? new(width, height, null, GlName.Rgba8) : new(width, height);
    }

    private RichPicture Rich(RenderTarget picture, GraphicsQuality quality)
    {
        _rich ??= new(picture.Width, picture.Height, quality, _kit);
        _rich.Fit(picture.Width, picture.Height, quality);
        return _rich;
    }
}
