using Art.City;

namespace Korrin.World;

/// The ponds and basins of the city. They are static data, because the city is always the same.
public static class Waters
{
    private static Pool[] _all = [];

    public static void Know(IEnumerable<Pool> pools) => _all = [.. pools];

    /// The pool that contains a place or lies within `margin` metres of it.
    public static Pool? Find(Vector3 at, float margin = 0)
    {
        foreach (var pool in _all)
            if (pool.Reaches(at, margin))
                return pool;
        return null;
    }
}
