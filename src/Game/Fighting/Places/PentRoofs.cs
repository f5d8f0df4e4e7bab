using Art.City;

namespace Korrin.World;

/// The pent roofs and balconies of the city. They are static data, because the city is always the same.
public static class PentRoofs
{
    private static readonly AlongWalls<PentRoof> All = new();

    public static void Know(IEnumerable<PentRoof> roofs) => All.Know(roofs);

    /// The offset from a body to its visible figure. Where two houses meet, the greater offset counts.
    public static Vector3 WayOut(IUnitBody body)
    {
        var (middle, height, radius) = (body.ColliderCenter, body.Height, body.Radius);
        var most = Vector3.Zero;
        foreach (ref readonly var roof in All.Near(middle))
            if (roof.WayOut(middle, height, radius) is var way && way.LengthSquared() > most.LengthSquared())
                most = way;
        return most;
    }
}
