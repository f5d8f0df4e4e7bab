using System.Runtime.InteropServices;
using Art.City;

namespace Korrin.World;

/// The pent roofs and balconies of the city: the same for every game.
public static class PentRoofs
{
    /// Metres of a square of the city, whose roofs are kept together, and from a roof within which it may ask for something.
    private const float Square = 8;
    private const float Around = 3;

    private static readonly Dictionary<(int X, int Z), List<PentRoof>> Squares = [];

    public static void Know(IEnumerable<PentRoof> roofs)
    {
        Squares.Clear();
        foreach (var roof in roofs)
        {
            var (one, other) = (roof.Wall.Point(0, 0, 0).FromAbove, roof.Wall.Point(roof.Length, 0, 0).FromAbove);
            var first = SquareOf(Vector2.Min(one, other) - new Vector2(Around));
            var last = SquareOf(Vector2.Max(one, other) + new Vector2(Around));
            for (var x = first.X; x <= last.X; x++)
            for (var z = first.Z; z <= last.Z; z++)
            {
                if (!Squares.TryGetValue((x, z), out var near))
                    Squares[(x, z)] = near = [];
                near.Add(roof);
            }
        }
    }

    /// From a body to where its figure is seen. Where two houses meet, the roof that asks for more counts.
    public static Vector3 WayOut(IUnitBody body)
    {
        var (middle, height, radius) = (body.ColliderCenter, body.Height, body.Radius);
        var most = Vector3.Zero;
        if (Squares.TryGetValue(SquareOf(middle.FromAbove), out var near))
            foreach (ref readonly var roof in CollectionsMarshal.AsSpan(near))
                if (roof.WayOut(middle, height, radius) is var way && way.LengthSquared() > most.LengthSquared())
                    most = way;
        return most;
    }

    private static (int X, int Z) SquareOf(Vector2 at) => ((int)MathF.Floor(at.X / Square), (int)MathF.Floor(at.Y / Square));
}
