namespace Art.Letters;

/// A line of the pen in nib space, with its sharp points: both ends and all real corners.
internal sealed class PenStroke
{
    /// The cosine of 35 degrees. A smaller turn counts as part of a curve.
    private const float SharpestCurve = 0.82f;

    private const float Touching = 0.25f;

    private readonly PenPoint[] _points;
    private readonly float[] _tipSizes;

    private PenStroke(PenPoint[] line)
    {
        _points = Array.ConvertAll(line, point => point with { Position = Nib.ToNibSpace(point.Position) });
        _tipSizes = [.. _points.Select((_, index) => TipSize(index))];
    }

    private bool IsDot => _points.Length == 2 && _points[0] == _points[1];

    public static (Glide[] Glides, Tip[] Tips) TakeApart(Sketch sketch)
    {
        var strokes = sketch.Lines.ConvertAll(line => new PenStroke(line));
        var glides = new List<Glide>();
        var tips = new List<Tip>();
        foreach (var stroke in strokes)
        {
            stroke.HideTips(strokes);
        }

        foreach (var stroke in strokes)
        {
            var points = stroke._points;
            var sizes = stroke._tipSizes;
            glides.AddRange(points.Skip(1).Select((end, i) => new Glide(points[i], end, sizes[i] > 0, sizes[i + 1] > 0)));
            tips.AddRange(points.Select((point, i) => new Tip(point.Position, sizes[i])).Where(tip => tip.Size > 0));
        }

        return ([.. glides], [.. tips]);
    }

    private float TipSize(int index)
    {
        if (IsDot)
        {
            return _points[index].Pressure;
        }

        var isClosed = _points[0].Position == _points[^1].Position;
        var before =
            index > 0 ? Direction(index - 1, index)
            : isClosed ? Direction(_points.Length - 2, _points.Length - 1)
            : Vector2.Zero;
        var after =
            index < _points.Length - 1 ? Direction(index, index + 1)
            : isClosed ? Direction(0, 1)
            : Vector2.Zero;
        return Vector2.Dot(before, after) < SharpestCurve ? _points[index].Pressure * MathF.Max(Fit(before), Fit(after)) : 0;
    }

    private Vector2 Direction(int from, int to)
    {
        var offset = _points[to].Position - _points[from].Position;
        return offset.Length() < 1e-5f ? Vector2.Zero : Vector2.Normalize(offset);
    }

    /// The size of the square at the end of a line. Slanted lines have a smaller one, because it would protrude at the sides.
    private static float Fit(Vector2 direction) =>
        direction == Vector2.Zero ? 0 : Nib.SquareLength(Nib.Touch(new Vector2(-direction.Y, direction.X)));

    /// Removes the tips of lines that start in the middle of another line or of themselves, where they must not be visible.
    private void HideTips(List<PenStroke> strokes)
    {
        for (var i = 0; i < _points.Length; i++)
        {
            var tip = _points[i].Position;
            if (_tipSizes[i] > 0 && strokes.Any(stroke => stroke.PassesThrough(tip, stroke == this ? i : -9)))
            {
                _tipSizes[i] = 0;
            }
        }
    }

    private bool PassesThrough(Vector2 place, int own)
    {
        for (var i = 0; i < _points.Length; i++)
        {
            if (i != own && _tipSizes[i] > 0 && Vector2.Distance(_points[i].Position, place) < Touching)
            {
                return false;
            }
        }

        return Enumerable
            .Range(0, _points.Length - 1)
            .Any(i =>
                (i < own - 2 || i > own + 1)
                && new Glide(_points[i] with { Pressure = 1 }, _points[i + 1] with { Pressure = 1 }).Distance(place) < Touching
            );
    }
}
