/*
 * Greys graphics by computing each colour from a remembered one, and materials by setting a shader
 * value to 1 or 0. Both directions run through Apply, which remembers the colours on first use if
 * Initialize has not been called. As it starts from the remembered colours and not the present
 * ones, enabling twice does not grey twice, and disabling brings the remembered colours back.
 */
namespace DefaultUtils;

/// Turns pictures and materials grey, and back.
public sealed class GrayscaleController : SceneComponent
{
    public const string GRAYSCALE_PROPERTY_NAME = "_Grayscale";
    private static readonly NameId Grayscale = GRAYSCALE_PROPERTY_NAME;

    private Dictionary<UiGraphic, Color>? _defaultColors;

    public IReadOnlyList<UiGraphic> GraphicElements { get; init; } = [];
    public IReadOnlyList<Material> Materials { get; init; } = [];
    public Color GrayscaleColor { get; init; } = Color.White;

    /// Remembers the colours as they are now.
    public void Initialize() => _defaultColors = GraphicElements.ToDictionary(graphic => graphic, graphic => graphic.Color);

    public void EnableGrayscale() => Apply(Gray, 1);

    public void DisableGrayscale() => Apply(color => color, 0);

    private void Apply(Func<Color, Color> change, float grayscale)
    {
        if (_defaultColors is null)
            Initialize();
        foreach (var (graphic, color) in _defaultColors!)
            graphic.Color = change(color);
        foreach (var material in Materials)
            if (material.Values.Has(Grayscale))
                material.Values.Set(Grayscale, grayscale);
    }

    private Color Gray(Color color)
    {
        // The plain mean of the channels: (0.9, 0.6, 0.3) gives 0.6, which serves both as the grey
        // level and as the last argument of the blend.
        var brightness = (color.R + color.G + color.B) / 3;
        return Color.Blend(GrayscaleColor, new(brightness, brightness, brightness), brightness);
    }
}
