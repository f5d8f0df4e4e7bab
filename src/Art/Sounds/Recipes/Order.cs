namespace Art.Sounds;

/// Which take of a sound follows which.
public enum Order
{
    /// Any but the last.
    Any,

    /// One after the other, and round again: tick, tock.
    Turn,

    /// Each higher than the last, like coins; after a pause from below again.
    Climb,
}
