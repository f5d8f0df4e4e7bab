namespace Korrin.Visuals;

/// A strand that an animation shoots.
public sealed class WebSpawnConfig : Asset
{
    /// Seconds; without any it stays until an animation takes it away.
    public float Lifetime { get; init; }
    public HumanBone From { get; init; } = HumanBone.RightHand;

    /// Where the strand ends, in the world.
    public Vector3 To { get; init; }
}
