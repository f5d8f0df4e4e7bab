namespace Korrin.World;

/// A row of tiles that alternately runs forwards and to the right. Heights do not matter.
public sealed class DancingLinePath
{
    /// Half a tile's length in metres, plus a little, so that there is no gap between two tiles.
    private const float HalfTile = 0.501f;
    private const float Finish = 0.499f;
    private const float SideTolerance = 0.001f;

    /// The number of tiles before and after the last one in which the runner is searched first.
    private const int Near = 16;

    private readonly Vector3[] _points;
    private readonly (Vector3 Direction, float HalfWidth)[] _tiles;

    /// Point 0 is the start; every other point is the middle of a tile. Turn points are the last tiles of their parts.
    public DancingLinePath(IReadOnlyList<LevelSegment> segments, bool isLeftTurnStart, float height)
    {
        IsLeftTurnStart = isLeftTurnStart;
        TurnPointIndices = new int[segments.Count];
        var total = 0;
        var isLeft = isLeftTurnStart;
        for (var i = 0; i < segments.Count; i++)
            TurnPointIndices[i] = total += segments[i].StraightTiles + 1;

        _points = new Vector3[total + 1];
        _tiles = new (Vector3, float)[total + 1];
        var at = new Vector3(0, height, 0);
        _points[0] = at;
        _tiles[0] = (Direction(isLeft), segments[0].Width / 2);
        for (int i = 0, point = 1; i < segments.Count; i++, isLeft = !isLeft)
        {
            if (i > 0)
                at += Offset(isLeft, segments[i - 1].Width, segments[i].Width);
            for (; point <= TurnPointIndices[i]; point++)
            {
                _points[point] = at += Direction(isLeft);
                _tiles[point] = (Direction(isLeft), segments[i].Width / 2);
            }
        }
    }

    public IReadOnlyList<Vector3> Points => _points;
    public int[] TurnPointIndices { get; }
    public bool IsLeftTurnStart { get; }

    /// The tile where the runner was last found.
    public int CurrentTile { get; private set; }

    public static Vector3 Direction(bool isLeft) => isLeft ? Vector3.Forward : Vector3.Right;

    public Vector3 DirectionOf(int tile) => _tiles[tile].Direction;

    public float WidthOf(int tile) => _tiles[tile].HalfWidth * 2;

    public bool IsOnTrack(Vector3 position)
    {
        if (IsInsideTile(CurrentTile, position) || TryFind(CurrentTile - 1, CurrentTile + 1, position))
            return true;
        return TryFind(CurrentTile - Near, CurrentTile + Near, position) || TryFind(0, _points.Length - 1, position);
    }

    /// True also far beyond the end, as long as the runner has gone straight on.
    public bool IsFinished(Vector3 position)
    {
        var (along, isBetween) = Measure(_points.Length - 1, position);
        return along >= Finish && isBetween;
    }

    /// Starts the search for the runner at the beginning, for a new attempt.
    public void Forget() => CurrentTile = 0;

    private bool TryFind(int from, int to, Vector3 position)
    {
        for (var tile = Math.Max(from, 0); tile <= Math.Min(to, _points.Length - 1); tile++)
        {
            if (!IsInsideTile(tile, position))
                continue;
            CurrentTile = tile;
            return true;
        }
        return false;
    }

    private bool IsInsideTile(int tile, Vector3 position)
    {
        var (along, isBetween) = Measure(tile, position);
        return MathF.Abs(along) <= HalfTile && isBetween;
    }

    private (float Along, bool IsBetween) Measure(int tile, Vector3 position)
    {
        var (direction, halfWidth) = _tiles[tile];
        var way = position - _points[tile];
        var side = direction.Z * way.X - direction.X * way.Z;
        return (direction.X * way.X + direction.Z * way.Z, side * side <= halfWidth * halfWidth + SideTolerance);
    }

    /// The offset between two parts. Parts of different widths meet at the outer edge of the corner.
    private static Vector3 Offset(bool isLeft, float before, float now)
    {
        var a = (1 - now) / 2;
        var b = (before - 1) / 2;
        return new(isLeft ? a : b, 0, isLeft ? b : a);
    }
}
