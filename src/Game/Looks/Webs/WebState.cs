namespace Korrin.Visuals;

/// The part of its life in which a strand is.
public enum WebState
{
    None = 0,

    /// The strand flies to its end point.
    Spawn = 1,

    /// The strand was released and fades.
    Destroy = 2,

    /// The strand holds.
    Spawned = 3,
}
