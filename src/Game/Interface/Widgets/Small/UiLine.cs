namespace Korrin.UI;

/// A smooth line across its box.
public sealed class UiLine : UiGraphic
{
    private IReadOnlyList<Vector2> _points = [];
    private float _width = 8;
    private float _outline;
    private bool _isRelative;
    private bool _isLineList;

    public IReadOnlyList<Vector2> Points
    {
        get => _points;
        set => Change(ref _points, value);
    }
    public float Width
    {
        get => _width;
        set => Change(ref _width, value);
    }

    /// Units of ink on both sides of the line.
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

    /// Each two points are a line of their own.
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
        Vector2[] line = [.. Points.Select(point => IsRelative ? area.Min + point * area.Size : point)];
        if (Outline > 0)
            Draw(pen, line, Width + Outline * 2, Theme.Night with { A = Color.A });
        Draw(pen, line, Width, Color);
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
