using Art.City;

namespace Korrin.World;

/// The low walls round the roofs of the city. They are static data, because the city is always the same.
public static class Parapets
{
    private static readonly AlongWalls<Parapet> All = new();

    public static void Know(IEnumerable<Parapet> parapets) => All.Know(parapets);

    /// Metres that a figure must rise to stand on top of the wall that its feet are in.
    public static float Rise(Vector3 feet)
    {
        var most = 0f;
        foreach (ref readonly var parapet in All.Near(feet))
            most = MathF.Max(most, parapet.Rise(feet));
        return most;
    }
}
