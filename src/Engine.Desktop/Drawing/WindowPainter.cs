using System.Runtime.CompilerServices;

namespace Engine.Desktop.Drawing;

/// Draws whole pictures into the window. Only for the thread that has its context.
internal sealed unsafe class WindowPainter
{
    /// The start is over after this many pictures of the world.
    private const int Settled = 60;

    /// The last picture's pixels are ready when this many triangles of the next one are drawn: then it is shown.
    private const int Patience = 25000;

    private readonly bool _keepsPicture;
    private readonly DrawKit _kit = new();
    private readonly PlainPicture _plain;
    private readonly PlainPicture _inner;
    private readonly ScreenPasses _passes;
    private readonly InterfaceDrawer _interface;
    private readonly Sharpness _sharpness = new();
    private readonly ConditionalWeakTable<Scenery, SceneryOnCard> _sceneries = [];
    private RichPicture? _rich;
    private RenderTarget? _picture;

    /// The world of the last picture, while it still has to be made large and shown.
    private (DrawFrame Frame, DrawView View)? _unfinished;

    /// Whether the last picture is drawn, but not shown yet.
    private bool _isHidden;
    private int _worlds;

    public WindowPainter(bool isForFiles, bool keepsPicture)
    {
        _keepsPicture = keepsPicture;
        Facts = new(Gl.Text(GlName.Renderer), "OpenGL", 33) { IsSoftware = !isForFiles && Gl.IsSoftware };
        if (Facts.IsSoftware && !DriverCache.IsMade)
            WarmUp.Begin();
        _plain = new(_kit);
        _inner = new(_kit);
        _passes = new(_kit);
        _interface = new(_kit);
    }

    public GraphicsFacts Facts { get; }

    /// The share of the window's edge at which the world is drawn without a graphics card. Left out, it follows the processor's pace.
    public float? WorldShare { get; set; }

    /// Calls and triangles of the last picture.
    public DrawCount Count { get; private set; } = new();
    public int ShaderChanges { get; private set; }

    /// Faults in parts of pictures, for the game's log.
    public IEnumerable<(Exception Error, string Where)> TakeFaults()
    {
        while (_kit.Faults.TryDequeue(out var fault))
            yield return fault;
    }

    /// Work for the time before the first picture.
    public IEnumerable<Action> Errands =>
        (Facts.IsSoftware ? WarmUp.For(Mood.Day, _kit, _plain) : WarmUp.ForCard(_kit)).Prepend(_interface.WarmUp);

    /// The same for a scenery that is not drawn yet. The hour of its first picture is not known, so a dark one stands in for it.
    /// All the city is looked at, most of which will not be seen for long: so it tidies up at once.
    public IEnumerable<Action> ErrandsFor(Scenery scenery) =>
        WarmUp
            .For(Mood.Dark, _kit, _plain)
            .Prepend(() => WarmUp.Draw(scenery, OnCard(scenery), _kit, _plain))
            .Append(() => OnCard(scenery).Tidy());

    public void Draw(DrawFrame frame, int width, int height)
    {
        var (count, uses) = (new DrawCount(), ShaderProgram.Uses);
        var picture = _picture = PictureOf(width, height);
        _kit.Textures.NextFrame();
        if (!frame.ShowsWorld || !frame.Views.Exists(static view => view.Target is null))
        {
            Change(frame, count);
            Show();
            picture.Begin(GlName.ColorBits);
        }
        if (frame.ShowsWorld && frame.Views.Count > 0)
            DrawWorld(frame, picture, count);
        else
            _sharpness.Rest();
        if (Facts.IsSoftware && frame.ShowsWorld)
        {
            if (_unfinished is null)
                Finish(count);
            Gl.Flush();
        }
        else
        {
            Finish(count);
            Show();
        }
        Count = count;
        ShaderChanges = ShaderProgram.Uses - uses;
    }

    /// Ends the last picture; the interface that is drawn from then on is the next picture's.
    private void Change(DrawFrame frame, DrawCount count)
    {
        if (_unfinished is not null)
            Finish(count);
        _interface.Prepare(frame.Interface, frame.Views.Count > 0 ? frame.Views[^1] : null, _picture!.Width, _picture.Height);
    }

    /// Makes the last picture large and draws the interface over it. This comes late, because a processor is busy with the pixels while
    /// the next picture is begun.
    private void Finish(DrawCount count)
    {
        EndWorld(count);
        _picture!.Begin();
        _interface.Draw(count);
        _isHidden = true;
    }

    private void Show()
    {
        if (_isHidden)
            DesktopWindow.Show();
        _isHidden = false;
    }

    /// Shows the last picture now if it still waits for its end.
    public void Complete()
    {
        if (_unfinished is not null)
            Finish(new());
        Show();
    }

    /// The last picture: four bytes a pixel, the lowest row first.
    public (int Width, int Height, byte[] Pixels) Read()
    {
        if (_picture is null || !_keepsPicture)
            throw new InvalidOperationException("There is no picture to save.");
        Complete();
        return (_picture.Width, _picture.Height, _picture.Read());
    }

    private SceneryOnCard OnCard(Scenery scenery) => _sceneries.GetValue(scenery, scenery => new(scenery, _kit.Shaders));

    private void DrawWorld(DrawFrame frame, RenderTarget picture, DrawCount count)
    {
        if (++_worlds == 1)
            WarmUp.Pause();
        if (_worlds == Settled)
        {
            WarmUp.GoOn();
            LargePages.Rest();
        }
        _sharpness.Next();
        _kit.Items.Prepare(frame);
        _kit.Flats.Prepare(frame);
        var scenery = OnCard(frame.Scenery.Count > 0 ? frame.Scenery[0] : NoScenery.Instance);
        scenery.Begin(frame);
        var isFirst = true;
        foreach (var view in frame.Views)
        {
            if (view.Target is { } target)
            {
                var air = frame.Air;
                frame.Air = view.Air ?? air;
                _inner.Begin(frame, view, scenery, count);
                _inner.Draw(frame, view, scenery, _kit.Textures.TargetOf(target), Facts.IsSoftware ? 1 : 2, count);
                _inner.Enlarge(_kit.Textures.TargetOf(target), count);
                frame.Air = air;
                continue;
            }
            // The last picture is still unfinished here: a processor is busy with its pixels, and will be with making it large.
            if (frame.Quality.IsPlain)
                _plain.Begin(frame, view, scenery, count);
            if (isFirst)
                Change(frame, count);
            else
                EndWorld(count);
            isFirst = false;
            count.Later(Patience, Show);
            if (frame.Quality.IsPlain)
                _plain.Draw(
                    frame,
                    view,
                    scenery,
                    picture,
                    Facts.IsSoftware ? WorldShare ?? _sharpness.Share : frame.Quality.Resolution,
                    count
                );
            else
                Rich(picture, frame.Quality).Draw(frame, view, scenery, picture, count);
            count.DoNow();
            _unfinished = (frame, view);
        }
    }

    private void EndWorld(DrawCount count)
    {
        if (_unfinished is not var (frame, view))
            return;
        _unfinished = null;
        if (frame.Quality.IsPlain)
            _plain.Enlarge(_picture!, count);
        _passes.Draw(frame, view, _picture!, frame.Quality.IsPlain ? _plain.Depth : _rich!.Depth, count);
    }

    private RenderTarget PictureOf(int width, int height)
    {
        if (_picture is not null && _picture.Width == width && _picture.Height == height)
            return _picture;
        _picture?.Dispose();
        return _picture = _keepsPicture ? new(width, height, null, GlName.Rgba8) : new(width, height);
    }

    private RichPicture Rich(RenderTarget picture, GraphicsQuality quality)
    {
        _rich ??= new(picture.Width, picture.Height, quality, _kit);
        _rich.Fit(picture.Width, picture.Height, quality);
        return _rich;
    }
}
