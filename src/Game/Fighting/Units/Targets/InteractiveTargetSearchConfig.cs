namespace Korrin.Units;

public interface IInteractiveTargetSearchConfig
{
    float MinCastDistance { get; }
    float MaxCastDistance { get; }
    float CastSphereRadius { get; }
    float Tolerance { get; }
    float LockedDistance { get; }
    float TargetUpdateCooldown { get; }
    Layers EnvironmentLayerMask { get; }

    /// Whether each search writes down what it has found.
    bool EnableDebug { get; }
}

/// What the player looks at: how far ahead of the hero and how far off the line of sight, in metres.
public sealed class InteractiveTargetSearchConfig : Asset, IInteractiveTargetSearchConfig
{
    public float MinCastDistance { get; init; }
    public float MaxCastDistance { get; init; } = 25;
    public float CastSphereRadius { get; init; } = 2.5f;

    /// How much nearer to the line of sight another unit must be to take over.
    public float Tolerance { get; init; } = 0.5f;

    /// How far off the line a unit stays chosen while nobody else is there.
    public float LockedDistance { get; init; } = 5;

    /// Seconds.
    public float TargetUpdateCooldown { get; init; } = 0.2f;

    /// The layers that hide a target.
    public Layers EnvironmentLayerMask { get; init; }
    public bool EnableDebug { get; init; }
}
