namespace Korrin.Visuals;

/// A strand that an animation shoots.
public sealed class WebSpawnConfig : Asset
{
    /// Seconds; at 0 the strand stays until an animation removes it.
    public float Lifetime { get; init; }
    public HumanBone From { get; init; } = HumanBone.RightHand;

    /// Where the strand ends, in the world.
    public Vector3 To { get; init; }
}
