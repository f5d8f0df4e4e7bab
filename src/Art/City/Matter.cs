namespace Art.City;

/// What something solid is made for.
public enum Matter
{
    Road,
    Pavement,

    /// Lawns, sand, hills.
    Ground,

    /// Walls that can be run up, and the roofs on them.
    House,

    /// Posts, trees, benches: nobody bumps into them while flying.
    Fitting,

    /// Tiles over shop fronts: who comes down on them stands there, and who runs up the wall passes.
    Eaves,
    Car,

    /// Ground under the water, shallow enough to wade.
    Seabed,

    /// The end of the world.
    Barrier,
}
