namespace Art.City;

/// Ground for one building. `Blank` has a bit for each side with a neighbour; `Front` is the side of the entrance.
public readonly record struct Lot(Vector2[] Corners, int Front, int Blank)
{
    public float Width => Outline.Side(Corners, Front);

    public bool IsBlank(int side) => (Blank >> side & 1) != 0;

    public Frame Wall(int side, float height) => Outline.Wall(Corners, side, height);

    static Vector2 Inside(Vector2[] block, float east, float north) =>
        Vector2.Lerp(Vector2.Lerp(block[0], block[3], east), Vector2.Lerp(block[1], block[2], east), north);

    /// Lots in two rows, back to back, with a yard between them. Pockets stay free, and the houses beside them get windows on that side.
    public static IEnumerable<Lot> Rows(
        Vector2[] block,
        float narrowest,
        float widest,
        float yard,
        Luck luck,
        IEnumerable<Pocket>? pockets = null
    )
    {
        var depth = Vector2.Distance(block[0], block[1]);
        var middle = 0.5f - yard / depth / 2;
        foreach (var north in new[] { false, true })
        {
            var length = north ? Vector2.Distance(block[1], block[2]) : Vector2.Distance(block[0], block[3]);
            var free =
                pockets?.Where(pocket => pocket.North == north).Select(pocket => pocket.Span(length)).OrderBy(span => span.Min).ToArray()
                ?? [];
            var start = 0f;
            for (var at = 0f; at < length - 0.1f; )
            {
                var end = length;
                foreach (var span in free)
                    if (span.Max > at)
                    {
                        end = span.Min;
                        break;
                    }
                if (end - at < narrowest * 0.6f)
                {
                    start = at = free.First(span => span.Max > at).Max;
                    continue;
                }
                var width = luck.Between(narrowest, widest);
                if (end - at - width < narrowest)
                    width = end - at;
                float west = at / length;
                float east = (at + width) / length;
                float low = north ? 1 - middle : 0;
                float high = north ? 1 : middle;
                var neighbours = (at > start ? 1 : 0) | (at + width < end - 0.1f ? 4 : 0);
                yield return new Lot(
                    [Inside(block, west, low), Inside(block, west, high), Inside(block, east, high), Inside(block, east, low)],
                    north ? 1 : 3,
                    neighbours
                );
                at += width;
            }
        }
    }

    /// Free-standing lots.
    public static IEnumerable<Lot> Grid(Vector2[] block, int columns, int rows, float gap)
    {
        float width = Vector2.Distance(block[0], block[3]);
        float depth = Vector2.Distance(block[0], block[1]);
        for (var row = 0; row < rows; row++)
        for (var column = 0; column < columns; column++)
        {
            float west = (float)column / columns + (column > 0 ? gap / width / 2 : 0);
            float east = (column + 1f) / columns - (column + 1 < columns ? gap / width / 2 : 0);
            float south = (float)row / rows + (row > 0 ? gap / depth / 2 : 0);
            float north = (row + 1f) / rows - (row + 1 < rows ? gap / depth / 2 : 0);
            yield return new Lot(
                [Inside(block, west, south), Inside(block, west, north), Inside(block, east, north), Inside(block, east, south)],
                row == 0 ? 3 : 1,
                0
            );
        }
    }
}
