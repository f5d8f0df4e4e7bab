namespace Art.Letters;

/// Fills one cell of the atlas, tile by tile, because most lines of a drawing are too far from a tile to matter.
internal sealed class FieldJob(Sketch sketch, bool painted, Vector2 min, float texelsPerUnit, int column, int row, int columns, int rows)
{
    private const int Tile = 8;

    /// The greatest change of the distance value per unit of length. It is above 1 because of thin lines with low pressure.
    private const float Steepest = 2.2f;

    public void Run(Half[] field, int width)
    {
        var (glides, tips) = painted ? (Outline(), []) : PenStroke.TakeApart(sketch);
        var near = new Glide[glides.Length];
        for (var y = 0; y < rows; y += Tile)
        {
            for (var x = 0; x < columns; x += Tile)
            {
                var count = Gather(glides, near, Place(x + Tile / 2, y + Tile / 2));
                Fill(near.AsSpan(0, count), tips, x, y, field, width);
            }
        }
    }

    private Vector2 Point(int x, int y) => min + new Vector2(x + 0.5f, y + 0.5f) / texelsPerUnit;

    private Vector2 Place(int x, int y) => painted ? Point(x, y) : Nib.ToNibSpace(Point(x, y));

    private int Gather(Glide[] glides, Glide[] near, Vector2 middle)
    {
        Span<float> distances = stackalloc float[glides.Length];
        var nearest = float.MaxValue;
        for (var i = 0; i < glides.Length; i++)
        {
            distances[i] = glides[i].AtLeast(middle);
            nearest = MathF.Min(nearest, distances[i]);
        }

        var reach = nearest + Tile / texelsPerUnit * 0.8f * 2 * Steepest;
        var count = 0;
        for (var i = 0; i < glides.Length; i++)
        {
            if (distances[i] <= reach)
            {
                near[count++] = glides[i];
            }
        }

        return count;
    }

    private void Fill(ReadOnlySpan<Glide> glides, Tip[] tips, int left, int bottom, Half[] field, int width)
    {
        for (var y = bottom; y < Math.Min(bottom + Tile, rows); y++)
        {
            for (var x = left; x < Math.Min(left + Tile, columns); x++)
            {
                var place = Place(x, y);
                var nearest = float.MaxValue;
                foreach (ref readonly var glide in glides)
                {
                    nearest = MathF.Min(nearest, glide.Distance(place));
                }

                foreach (ref readonly var tip in tips.AsSpan())
                {
                    nearest = MathF.Min(nearest, tip.Distance(place));
                }

                field[(row + y) * width + column + x] = (Half)(painted && IsInside(place) ? -nearest : nearest);
            }
        }
    }

    private Glide[] Outline() =>
        [.. sketch.Areas.SelectMany(area => area.Select((point, i) => new Glide(point, area[(i + 1) % area.Length])))];

    private bool IsInside(Vector2 point)
    {
        var inside = false;
        foreach (var area in sketch.Areas)
        {
            for (var i = 0; i < area.Length; i++)
            {
                var a = area[i].Position;
                var b = area[(i + 1) % area.Length].Position;
                if (a.Y > point.Y != b.Y > point.Y && point.X < a.X + (b.X - a.X) * (point.Y - a.Y) / (b.Y - a.Y))
                {
                    inside = !inside;
                }
            }
        }

        return inside;
    }
}
