namespace Korrin.Units.CoreUnit.Skills;

/// Pulls all movable units around closer, so that the next attack hits them.
public sealed record DrawIn
{
    /// Metres.
    public float Radius { get; init; }
    public float Seconds { get; init; } = 0.25f;

    /// The damage that holds them where they arrive.
    public DamageObject Hold { get; init; } = new();
}
