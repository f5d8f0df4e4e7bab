/*
 * Draws a line through a list of points, either in a plain colour or with a sprite bent along it.
 * Setters pass new values to Change together with the backing field. The drawing entry turns the
 * points into places in the box, then hands the same array first to the outline and then to the
 * fill. The sprite route builds its triangles in one SlicedLine that is kept between draws.
 */
namespace Korrin.UI;

/// A smooth line across its box.
public sealed class UiLine : UiGraphic
{
    private readonly SlicedLine _sliced = new();
    private IReadOnlyList<Vector2> _points = [];
    private Sprite? _sprite;
    private float _width = 8;
    private float _outline;
    private bool _isRelative;
    private bool _isLineList;

    public IReadOnlyList<Vector2> Points
    {
        get => _points;
        set => Change(ref _points, value);
    }

    /// A picture that is bent along the line, instead of a plain colour.
    public Sprite? Sprite
    {
        get => _sprite;
        set => Change(ref _sprite, value);
    }
    public float Width
    {
        get => _width;
        set => Change(ref _width, value);
    }

    /// The width of the outline on both sides, in units.
    public float Outline
    {
        get => _outline;
        set => Change(ref _outline, value);
    }

    /// Points are shares of the box, from its lower left.
    public bool IsRelative
    {
        get => _isRelative;
        set => Change(ref _isRelative, value);
    }

    /// Every two points are a separate line.
    public bool IsLineList
    {
        get => _isLineList;
        set => Change(ref _isLineList, value);
    }

    protected override void Draw(UiPen pen)
    {
        if (Points.Count < 2)
            return;
        var area = Box.Area;
        // With IsRelative, the point (0.5, 1) in a box with Min (10, 20) and Size (100, 40)
        // becomes (60, 60).
        Vector2[] line = [.. Points.Select(point => IsRelative ? area.Min + point * area.Size : point)];
        // Drawn first, so that the fill covers its middle: Width 8 and Outline 2 give a line of
        // 12, of which 2 show on either side. It takes its alpha from Color and so fades with the
        // fill.
        if (Outline > 0)
            Draw(pen, line, Width + Outline * 2, Theme.Night with { A = Color.A });
        // Separate lines use the plain colour even when a sprite is set, because the sprite is
        // laid along all points as one line.
        if (Sprite is { } sprite && !IsLineList)
            Draw(pen, line, sprite);
        else
            Draw(pen, line, Width, Color);
    }

    private void Draw(UiPen pen, ReadOnlySpan<Vector2> line, Sprite sprite)
    {
        if (Color.A == 0)
            return;
        var texture = new Vector2(sprite.Texture.Width, sprite.Texture.Height);
        // The sprite's area becomes shares of its texture. Its border is passed twice, in units
        // for the shape and in shares for the picture: 16 pixels of a texture 64 wide are 0.25.
        _sliced.Build(
            line,
            Width,
            new(sprite.Area.Min / texture, sprite.Area.Max / texture),
            sprite.Border / sprite.PixelsPerUnit,
            sprite.Border / new Vector4(texture, texture.X, texture.Y)
        );
        var corners = _sliced.Triangles;
        for (var i = 0; i < corners.Count; i += 3)
        {
            var (a, b, c) = (corners[i], corners[i + 1], corners[i + 2]);
            pen.Triangle(a.At, b.At, c.At, Color, sprite.Texture, a.Part, b.Part, c.Part);
        }
    }

    private void Draw(UiPen pen, ReadOnlySpan<Vector2> line, float width, Color ink)
    {
        if (!IsLineList)
        {
            pen.Line(line, width, width, ink);
            return;
        }
        for (var i = 0; i + 1 < line.Length; i += 2)
            pen.Line(line.Slice(i, 2), width, width, ink);
    }
}
