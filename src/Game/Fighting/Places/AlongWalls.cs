using System.Runtime.InteropServices;
using Art.City;

namespace Korrin.World;

/// What goes along the walls of the city, to be found by place.
public sealed class AlongWalls<T>
    where T : struct, IAlongWall
{
    /// Metres of a square of the city, whose things are kept together, and from a thing within which it may ask for something.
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
