namespace Korrin.Units.CoreUnit.Skills;

/// Brings everybody around who can be moved near, so that what comes next meets them.
public sealed record DrawIn
{
    /// Metres.
    public float Radius { get; init; }
    public float Seconds { get; init; } = 0.25f;

    /// The hit that keeps them where they arrive.
    public DamageObject Hold { get; init; } = new();
}
