namespace Korrin.Units;

public interface IMountsConfigurations
{
    MountConfig GetConfig(MountId mountId);
}

/// Each mount by its id.
public sealed class MountConfigurations : Asset, IMountsConfigurations
{
    public IReadOnlyDictionary<string, MountConfig> ConfigSet { get; init; } = new Dictionary<string, MountConfig>();

    public MountConfig GetConfig(MountId mountId) =>
        ConfigSet.TryGetValue((string?)mountId ?? "", out var config)
            ? config
            : throw new KeyNotFoundException($"Mount with id({mountId}) not setup in {nameof(MountConfigurations)} config.");
}

public sealed record MountConfig
{
    /// The template, which has a MountController.
    public required SceneObject Template { get; init; }
    public EffectId? MountEffectId { get; init; }
    public EffectId? DismountEffectId { get; init; }
    public required MountBaseMovementConfig MovementConfig { get; init; }

    /// The rider's skills during the ride.
    public IReadOnlyList<ActiveSkillModel> Skills { get; init; } = [];
}

/// How a mount moves that keeps its height. Metres, seconds and degrees.
public record MountBaseMovementConfig
{
    public AnimatorTriggerInfo? RideAnimation { get; init; }

    /// The effect of a landing.
    public EffectId? LandEffectId { get; init; }

    /// The vertical speed from which that effect is shown. Down is negative.
    public float MaxSpeedForLandEffect { get; init; } = -7;
    public float BoostMovementScale { get; init; } = 1;

    public float MovementSpeed { get; init; } = 5;

    /// How fast the speed changes: for mounts on the ground shares of it each second, for all others metres a second each second.
    public float MovementAcceleration { get; init; } = 25;
    public float MovementFading { get; init; } = 30;
    public float RotationSpeed { get; init; } = 720;
}

public record GroundMountMovementConfig : MountBaseMovementConfig
{
    public Layers GroundLayer { get; init; } = Layers.Of("stage", "Environment");

    /// Metres above the feet where the search for the ground starts.
    public float GroundCheckHeight { get; init; } = 1;

    /// Metres below the feet where the search for the ground ends.
    public float GroundCheckDistance { get; init; } = 2;
    public float JumpSpeed { get; init; } = 10;
    public float Gravity { get; init; } = 30;
    public float MaxFallSpeed { get; init; } = 50;
}

public sealed record FlyingMountMovementConfig : GroundMountMovementConfig
{
    public float FlySpeed { get; init; } = 5;
    public float VerticalFlySpeed { get; init; } = 5;
    public float AscentSpeedMultiplier { get; init; } = 1;
    public float DescentSpeedMultiplier { get; init; } = 1;

    /// The camera changes the height only if its direction is within this many degrees of straight up or down.
    public float IgnoreVerticalMovementAngle { get; init; } = 45;
    public float AscentCameraPitchSensitivity { get; init; } = 1;
    public float DescentCameraPitchSensitivity { get; init; } = 1;

    /// The greatest upward pitch of the model.
    public float ModelVerticalTiltAngle { get; init; } = 25;

    /// The greatest downward pitch of the model.
    public float MaxDownModelVerticalTiltAngle { get; init; } = 10;
    public float ModelVerticalTiltSpeed { get; init; } = 180;
}
