namespace Art.Sounds;

/// The order in which an effect's takes are played.
public enum Order
{
    /// A random take, but never the last one again.
    Any,

    /// One take after the other, and then from the start again: tick, tock.
    Turn,

    /// Each take is higher than the last, as for coins. After a pause it starts with the lowest.
    Climb,
}
