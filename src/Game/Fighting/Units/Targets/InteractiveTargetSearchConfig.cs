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

    /// Whether each search logs its result.
    bool EnableDebug { get; }
}

/// The range for targets: metres ahead of the hero, and metres off the line of sight.
public sealed class InteractiveTargetSearchConfig : Asset, IInteractiveTargetSearchConfig
{
    public float MinCastDistance { get; init; }
    public float MaxCastDistance { get; init; }
    public float CastSphereRadius { get; init; }

    /// Metres by which another target must be nearer to the line of sight to replace the present one.
    public float Tolerance { get; init; }

    /// Metres off the line of sight up to which a target is kept while there is no other.
    public float LockedDistance { get; init; }

    /// Seconds.
    public float TargetUpdateCooldown { get; init; } = 0.2f;

    /// The layers that hide a target.
    public Layers EnvironmentLayerMask { get; init; }
    public bool EnableDebug { get; init; }
}
