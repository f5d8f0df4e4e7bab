namespace Engine.Rendering;

/// Ground and houses that never move, prepared for the graphics card.
public sealed class Scenery : Asset
{
    private Bounds? _bounds;

    /// The corners and triangles of all levels.
    public required SceneryStore Store { get; init; }
    public required IReadOnlyList<SceneryCell> Cells { get; init; }
    public required IReadOnlyList<SceneryThing> Things { get; init; }

    /// Houses that hide things behind them.
    public IReadOnlyList<SceneryCover> Covers { get; init; } = [];

    /// The area of the maps: the south-west corner, then width and depth, in metres.
    public required Vector4 MapArea { get; init; }

    /// The map of heights. Its four numbers are the height of buildings, the mean height nearby and farther around, and how near the land
    /// is.
    public required SceneryMap Relief { get; init; }

    /// Maps of the light of all lamps, at 1, 5, 12 and 26 m above the ground.
    public required IReadOnlyList<LightMap> Lamps { get; init; }

    /// Parameters for drawing walls: five rows for each kind of façade.
    public required IReadOnlyList<Vector4> Facades { get; init; }

    public SceneryPatterns Patterns { get; init; } = SceneryPatterns.None();

    /// The heights in metres of surfaces that mirror the city: wet streets and the sea.
    public float StreetLevel { get; init; }
    public float SeaLevel { get; init; }

    /// The box around all cells.
    public Bounds Bounds =>
        _bounds ??= Cells.Count > 0 ? Cells.Select(cell => cell.Bounds).Aggregate((all, next) => all.With(next)) : default;

    /// Whether there is no water nearby.
    public bool IsInland(Vector3 at)
    {
        var x = (int)((at.X - MapArea.X) / MapArea.Z * Relief.Size);
        var y = (int)((at.Z - MapArea.Y) / MapArea.W * Relief.Size);
        return x >= 0 && y >= 0 && x < Relief.Size && y < Relief.Size && (float)Relief.Texels[(y * Relief.Size + x) * 4 + 3] > 0.97f;
    }
}
