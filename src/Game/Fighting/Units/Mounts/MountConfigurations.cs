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

    /// The effect of a landing, and the vertical speed from which it is shown.
    public EffectId? LandEffectId { get; init; }
    public float MaxSpeedForLandEffect { get; init; } = -7;
    public float BoostMovementScale { get; init; } = 1;

    public float MovementSpeed { get; init; } = 5;

    /// Shares of the speed per second; in the air metres a second per second.
    public float MovementAcceleration { get; init; } = 25;
    public float MovementFading { get; init; } = 30;
    public float RotationSpeed { get; init; } = 720;
}

public record GroundMountMovementConfig : MountBaseMovementConfig
{
    public Layers GroundLayer { get; init; } = Layers.Of("stage", "Environment");

    /// The search for the ground: from so many metres above the feet to so many below them.
    public float GroundCheckHeight { get; init; } = 1;
    public float GroundCheckDistance { get; init; } = 0.3f;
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
    public float IgnoreVerticalMovementAngle { get; init; } = 72;
    public float AscentCameraPitchSensitivity { get; init; } = 2.4f;
    public float DescentCameraPitchSensitivity { get; init; } = 1.3f;

    /// The greatest pitch of the model upwards and downwards.
    public float ModelVerticalTiltAngle { get; init; } = 25;
    public float MaxDownModelVerticalTiltAngle { get; init; } = 10;
    public float ModelVerticalTiltSpeed { get; init; } = 180;
}
