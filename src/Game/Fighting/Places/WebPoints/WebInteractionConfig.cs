namespace Korrin.World;

/// How points for zips and swings are found. Metres and degrees.
public interface IWebInteractionConfig
{
    float MinCastDistance { get; }
    float MaxCastDistance { get; }
    float IgnoreZipPointsDistance { get; }
    float CastSphereRadius { get; }
    float CastCapsuleHeight { get; }
    float CastCapsuleVerticalOffset { get; }
    float GroundedAimScale { get; }
    float FixedPointCompensation { get; }
    float Tolerance { get; }
    float LockedDistance { get; }
    Layers CastLayerMask { get; }
    Layers EnvironmentLayerMask { get; }
    float SwingIdealWebLength { get; }
    float SwingMinimalWebLength { get; }
    float SwingIdealWebHorizontalAngle { get; }
    float SwingIdealWebVerticalAngle { get; }
    float SwingTolerantHandDistance { get; }
    int SwingRaysCount { get; }
    bool UseMovementJoystickDirection { get; set; }
    bool AlwaysFindWallClosestPoint { get; set; }
    float JoystickDirectionMaxAngle { get; set; }
    float WallDetectionSphereCastRadius { get; }
    float WallDetectionSphereCastDistance { get; }
    bool IsIdealSwingingPointFallbackEnabled { get; set; }
    bool AlwaysUseIdealSwingingPoint { get; set; }
    IUnitWebInteractionConfig GetUnitConfig(UnitId unitId);
}

public sealed class WebInteractionConfig : Asset, IWebInteractionConfig
{
    /// Metres ahead of the hero, along the aim, where the search for zip points starts.
    public float MinCastDistance { get; init; }

    /// Cars of missions count from farther away.
    public float MaxCastDistance { get; init; }

    /// Nearer points along the aim are ignored, except enemies.
    public float IgnoreZipPointsDistance { get; init; }
    public float CastSphereRadius { get; init; }
    public float CastCapsuleHeight { get; init; }
    public float CastCapsuleVerticalOffset { get; init; }

    /// Factor for the width of the aim while the hero is on the ground. From there roofs are seen only at the edge of the picture.
    public float GroundedAimScale { get; init; } = 1;

    /// Metres that a fixed point may be farther off the aim than other points and still win.
    public float FixedPointCompensation { get; init; }

    /// Metres by which a new point must be better than the old one.
    public float Tolerance { get; init; }

    /// Metres off the aim up to which the old point is kept while there is no other.
    public float LockedDistance { get; init; }
    public Layers CastLayerMask { get; init; }
    public Layers EnvironmentLayerMask { get; init; }

    public float SwingIdealWebLength { get; init; }
    public float SwingMinimalWebLength { get; init; }

    /// The ideal angle of the thread above the horizon, in degrees.
    public float SwingIdealWebHorizontalAngle { get; init; }

    /// The ideal angle of the thread to either side, in degrees.
    public float SwingIdealWebVerticalAngle { get; init; }

    /// How much worse the point for the preferred hand may be.
    public float SwingTolerantHandDistance { get; init; }
    public int SwingRaysCount { get; init; }
    public bool UseMovementJoystickDirection { get; set; }
    public bool AlwaysFindWallClosestPoint { get; set; }
    public float JoystickDirectionMaxAngle { get; set; }
    public float WallDetectionSphereCastRadius { get; init; }
    public float WallDetectionSphereCastDistance { get; init; }

    /// Inside swing volumes threads may attach to empty air.
    public bool IsIdealSwingingPointFallbackEnabled { get; set; }
    public bool AlwaysUseIdealSwingingPoint { get; set; }

    public UnitWebInteractionConfig DefaultUnitConfig { get; init; } = new();
    public IReadOnlyList<UnitWebInteractionConfig> UnitConfigSet { get; init; } = [];

    public IUnitWebInteractionConfig GetUnitConfig(UnitId unitId)
    {
        foreach (var config in UnitConfigSet)
            if (config.UnitId == unitId)
                return config;
        return DefaultUnitConfig;
    }
}
