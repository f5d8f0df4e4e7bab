namespace Korrin.Units;

/// The pose of a unit in pictures of the interface.
public sealed record UnitStandAnimationConfig
{
    /// The number of the idle style.
    public int Idle { get; init; }
    public Vector3 StandScale { get; init; } = Vector3.One;

    /// Degrees.
    public Vector3 StandRotation { get; init; }
    public Vector3 StandPosition { get; init; }
}
