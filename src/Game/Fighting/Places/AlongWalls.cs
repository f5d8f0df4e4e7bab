using System.Runtime.InteropServices;
using Art.City;

namespace Korrin.World;

/// Objects along the walls of the city, found by position.
public sealed class AlongWalls<T>
    where T : struct, IAlongWall
{
    /// Metres: the side of a grid square whose objects are stored together, and the distance from an object within which it may be asked
    /// for.
    private const float Square = 8;
    private const float Around = 3;

    private readonly Dictionary<(int X, int Z), List<T>> _squares = [];

    public void Know(IEnumerable<T> things)
    {
        _squares.Clear();
        foreach (var thing in things)
        {
            var (one, other) = (thing.Wall.Point(0, 0, 0).FromAbove, thing.Wall.Point(thing.Length, 0, 0).FromAbove);
            var first = SquareOf(Vector2.Min(one, other) - new Vector2(Around));
            var last = SquareOf(Vector2.Max(one, other) + new Vector2(Around));
            for (var x = first.X; x <= last.X; x++)
            for (var z = first.Z; z <= last.Z; z++)
            {
                if (!_squares.TryGetValue((x, z), out var near))
                    _squares[(x, z)] = near = [];
                near.Add(thing);
            }
        }
    }

    public ReadOnlySpan<T> Near(Vector3 at) =>
        _squares.TryGetValue(SquareOf(at.FromAbove), out var near) ? CollectionsMarshal.AsSpan(near) : [];

    private static (int X, int Z) SquareOf(Vector2 at) => ((int)MathF.Floor(at.X / Square), (int)MathF.Floor(at.Y / Square));
}
