namespace Korrin.UI;

/// A slanted bar for health, energy and progress. It moves to its value; the lost part stays visible for a moment.
public sealed class ValueBar : UiGraphic
{
    private const float FollowSeconds = 0.12f;
    private const float TrailDelay = 0.4f;
    private const float TrailSeconds = 0.3f;
    private const float ThickFrom = 14;
    private const int ColorSteps = 24;

    private static readonly Color Empty = Color.Hex("#2A336F");

    private float _value;
    private float _shown;
    private float _trail;
    private float _wait;
    private int _parts = 1;
    private float _slant = Theme.Slant;
    private string _marker = "";
    private Color? _end;

    /// From 0 to 1. The bar moves to a new value.
    public float Value
    {
        get => _value;
        set
        {
            value = value.Clamped01;
            if (value < _value)
                _wait = TrailDelay;
            _value = value;
        }
    }

    /// Marks between so many equal parts.
    public int Parts
    {
        get => _parts;
        set => Change(ref _parts, value);
    }
    public float Slant
    {
        get => _slant;
        set => Change(ref _slant, value);
    }

    /// The colour at the end of a full bar; null if the colour does not change along the bar.
    public Color? End
    {
        get => _end;
        set => Change(ref _end, value);
    }

    /// An icon at the end of the filled part.
    public string Marker
    {
        get => _marker;
        set => Change(ref _marker, value);
    }

    /// Sets the value at once, without animation.
    public void Set(float value)
    {
        _value = value.Clamped01;
        _shown = value.Clamped01;
        _trail = value.Clamped01;
        Redraw();
    }

    protected override void OnFrame()
    {
        if (_shown == _value && _trail == _shown)
            return;
        var delta = Clock.RealDelta;
        _shown = Near(_shown, _value, delta / FollowSeconds);
        _wait -= delta;
        if (_trail < _shown)
            _trail = _shown;
        else if (_wait <= 0)
            _trail = Near(_trail, _shown, delta / TrailSeconds);
        Redraw();
    }

    /// The next value on the way to the target: it moves fast at first, and very small differences end at the target exactly.
    private static float Near(float from, float to, float share) =>
        MathF.Abs(to - from) < 0.002f ? to : float.Lerp(from, to, MathF.Min(1, share * 2));

    protected override void Draw(UiPen pen)
    {
        var area = Box.Area;
        var edge = area.Size.Y > ThickFrom ? Theme.Outline : Theme.ThinOutline;
        pen.Shape(Slab(area, Theme.Night, 5));
        var inner = area.Shrink(edge);
        pen.Shape(Slab(inner, Empty, 2));
        if (_trail > _shown)
            pen.Shape(Slab(inner.TakeLeft(inner.Size.X * _trail), Theme.Paper, 2));

        var fill = inner.TakeLeft(inner.Size.X * _shown);
        if (_shown > 0)
            DrawFill(pen, inner, fill);
        if (inner.Size.Y >= 10 && fill.Size.X > 10)
        {
            var gleam = fill.Shrink(4, 2).TakeTop(MathF.Max(2, inner.Size.Y * 0.16f));
            pen.Shape(Slab(gleam.On(area), Theme.Paper with { A = 0.55f }, 1));
        }

        for (var part = 1; part < Parts; part++)
        {
            var x = inner.Min.X + inner.Size.X * part / Parts;
            pen.Shape(Slab(new(new(x - 1.5f, inner.Min.Y), new(x + 1.5f, inner.Max.Y)), Theme.Night, 0));
        }

        if (Marker.Length == 0)
            return;
        var size = area.Size.Y * 3;
        var middle = new Vector2(inner.Min.X + inner.Size.X * _shown, area.Center.Y);
        pen.Disc(middle, size * 0.56f, Theme.Night);
        pen.Disc(middle, size * 0.5f, Color);
        pen.Icon(Marker, middle, size * 0.72f, Theme.Night, Theme.Paper, 1);
    }

    private void DrawFill(UiPen pen, Rect inner, Rect fill)
    {
        var steps = End is null ? 1 : ColorSteps;
        for (var step = 0; step < steps; step++)
        {
            var from = inner.Min.X + inner.Size.X * step / steps;
            if (from >= fill.Max.X)
                return;
            var color = End is { } end ? Color.Blend(Color, end, (step + 0.5f) / steps) : Color;
            var piece = new Rect(new(from, fill.Min.Y), new(Math.Min(from + inner.Size.X / steps, fill.Max.X), fill.Max.Y));
            pen.Shape(Slab(piece, color.Toward(Theme.Paper, 0.18f), End is null ? 2 : 0) with { Foot = color.Toward(Theme.Night, 0.12f) });
        }
    }

    private UiShape Slab(Rect area, Color color, float radius) => new(area, color) { Slant = Slant, Radius = radius };
}
