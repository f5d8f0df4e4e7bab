namespace Art.City;

/// A street between two crossings. z runs along it, x to the right. Both ends are at the kerbs of the crossings.
public sealed record Road(Frame Frame, float Length, float Width, Crossing From, Crossing To, bool IsAvenue)
{
    // Sizes in metres.
    const float Parking = 2.3f;
    const float LaneWidth = 3.3f;

    /// The number of lanes on each side. Outer roads have one, because cars on a second lane could not turn off.
    public int Lanes => IsOutermost ? 1 : Math.Max((int)((Width / 2 - Parking) / LaneWidth), 1);
    bool IsOutermost =>
        IsAvenue ? From.Column == 0 || From.Column + 1 == Plan.Avenues.Length : From.Row == 0 || From.Row + 1 == Plan.Streets.Length;

    /// Metres from the middle of the road to that of a lane. Fractions are places between lanes.
    public static float Aside(float lane) => lane * LaneWidth;

    /// Whether the railway's pillars stand in the middle of the road.
    public bool HasRailway =>
        IsAvenue
            ? From.Column == Railway.Avenue && From.Row >= Railway.FirstRow
            : From.Row == Railway.Street && From.Column >= Railway.Avenue;

    public static IEnumerable<Road> All
    {
        get
        {
            for (var column = 0; column < Plan.Avenues.Length; column++)
            for (var row = 0; row < Plan.Streets.Length; row++)
            {
                if (row + 1 < Plan.Streets.Length && (column is 0 or > 2 || row < Plan.VillageRow))
                    yield return Avenue(column, row);
                if (column + 1 < Plan.Avenues.Length && (column > 2 || row <= Plan.VillageRow || row + 1 == Plan.Streets.Length))
                    yield return Street(column, row);
            }
        }
    }

    /// The avenue's stretch north of a crossing.
    public static Road Avenue(int column, int row)
    {
        float from = Plan.Streets[row] + Plan.StreetWidths[row] / 2;
        float to = Plan.Streets[row + 1] - Plan.StreetWidths[row + 1] / 2;
        return new(Plan.At(Plan.Avenues[column], from), to - from, Plan.AvenueWidths[column], new(column, row), new(column, row + 1), true);
    }

    /// The street's stretch east of a crossing.
    public static Road Street(int column, int row)
    {
        Vector2 a = Plan.ToWorld(Plan.Avenues[column], Plan.Streets[row]);
        Vector2 b = Plan.ToWorld(Plan.Avenues[column + 1], Plan.Streets[row]);
        var along = Vector2.Normalize(b - a);
        float before = Plan.AvenueWidths[column] / 2;
        float after = Plan.AvenueWidths[column + 1] / 2;
        var start = a + along * before;
        return new(
            Frame.Facing(new(start.X, 0, start.Y), new(along.X, 0, along.Y)),
            Vector2.Distance(a, b) - before - after,
            Plan.StreetWidths[row],
            new(column, row),
            new(column + 1, row),
            false
        );
    }
}
