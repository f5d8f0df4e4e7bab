namespace Engine.Desktop.Drawing;

/// Draws the shadows of the plain look, and the dark under feet.
internal sealed unsafe class PlainShades(DrawKit kit) : IDisposable
{
    public const int FootPixels = 160;
    private const float Radius = 34; // metres

    private readonly FootMap _feet = new(FootPixels, isQuick: true);
    private NearShadow? _near;
    private GraphicsQuality? _madeFor;

    public ShadeMaps Maps => new(_near!, _feet);

    /// Draws both. What is seen of the scenery has to be known. `Finish` makes them ready to be read by shaders, `Read` by anybody else.
    public void Draw(DrawFrame frame, in DrawView view, SceneryShapes scenery, DrawCount count)
    {
        if (_madeFor != frame.Quality)
        {
            _near?.Dispose();
            _near = new(frame.Quality.ShadowPixels, Math.Min(frame.Quality.ShadowDistance, Radius), CopyChoice.Copies);
            _madeFor = frame.Quality;
        }
        var toSun = frame.Air.Mood.ToSun;
        // The feet come first: it takes a while until their map can be read.
        _feet.Draw(view, kit, scenery, frame.Quality, count, new(view, scenery.Sight, default, FootMap.Margin));
        _near!.Draw(view, toSun, kit.Items, scenery, frame.Quality, kit.Shaders, count, new(view, scenery.Sight, toSun));
    }

    public void Finish()
    {
        _feet.Finish();
        _near!.Finish();
    }

    public void Read(void* near, void* feet)
    {
        _feet.Read(feet);
        _near!.Read(near);
    }

    public void Dispose()
    {
        _feet.Dispose();
        _near?.Dispose();
    }
}
