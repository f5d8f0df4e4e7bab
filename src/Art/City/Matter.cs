namespace Art.City;

/// The kinds of solid bodies.
public enum Matter
{
    Road,
    Pavement,

    /// Lawns, sand, hills.
    Ground,

    /// Walls that figures can run up, and the roofs on them.
    House,

    /// Posts, trees, benches. Flying figures do not collide with them.
    Fitting,

    /// Tiles over shop fronts. Figures that land on them stand there, and those that run up the wall pass through.
    Eaves,
    Car,

    /// Ground under the water, shallow enough to wade.
    Seabed,

    /// The border of the playable area.
    Barrier,
}
