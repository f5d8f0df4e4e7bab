namespace Art.Sounds;

/// Which take of a sound follows which.
public enum Order
{
    /// Any take but the last.
    Any,

    /// One take after the other, and round again: tick, tock.
    Turn,

    /// Each take higher than the last, like coins; after a pause from below again.
    Climb,
}
