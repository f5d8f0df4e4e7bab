namespace Korrin.Units.CoreUnit.Combat;

public sealed record AccelerometerShakeRagdollBehaviourConfig : IRagdollBehaviourConfig
{
    public float AccelerometerSensitivity { get; init; } = 5;

    /// Smaller movements of the device do not count as shaking.
    public float AccelerometerShakeThreshold { get; init; } = 0.05f;

    /// The greatest movement in metres in one frame.
    public float AccelerometerSmooth { get; init; } = 0.3f;

    /// The greatest distance in metres from the point where it hung at first.
    public float AccelerometerMaximumMotionMagnitude { get; init; } = 3;
    public bool UseX { get; init; } = true;
    public bool UseY { get; init; } = true;
    public bool UseZ { get; init; } = true;
    public float LinearDamping { get; init; } = 2;
}

/// Moves a ragdoll when the player shakes the device.
public sealed class AccelerometerShakeRagdollProcessor(
    AccelerometerShakeRagdollBehaviourConfig config,
    IAccelerometerService accelerometerService,
    ICameraManager cameraManager
) : HangingRagdollProcessor
{
    public override void Initialize(RagdollController ragdollController)
    {
        base.Initialize(ragdollController);
        if (CanProcessRagdoll())
            Joint.Get<RigidBody>().Damping = config.LinearDamping;
    }

    public override float ProcessRagdoll(float deltaTime)
    {
        var shake = accelerometerService.GetAcceleration() * new Vector3(config.UseX ? 1 : 0, config.UseY ? 1 : 0, config.UseZ ? 1 : 0);
        var strength = shake.Length();
        if (strength <= config.AccelerometerShakeThreshold)
            return strength;
        var way = shake.Normalized * Math.Clamp(strength * config.AccelerometerSensitivity, 0, config.AccelerometerMaximumMotionMagnitude);
        var goal = InitialPosition + (cameraManager.MainCamera?.Transform.DirectionToWorld(way) ?? way);
        Joint.Position = Vector3.MoveTowards(Joint.Position, goal, config.AccelerometerSmooth);
        return strength;
    }
}
