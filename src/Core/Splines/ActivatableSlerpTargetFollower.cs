namespace Utility;

/// Follows a target at a distance. After each activation it starts slowly.
public sealed class ActivatableSlerpTargetFollower : SceneComponent
{
    private const float Near = 0.0001f;

    private float _activationTime;

    public Transform? Target { get; set; }
    public bool IsActivated { get; set; } = true;

    /// Metres kept from the target, beyond the offset.
    public float Distance { get; init; } = 2;

    /// Metres beside the target, turned with it.
    public Vector3 Offset { get; init; }

    /// The share of the way that is covered in a second.
    public float PositionSlerpSpeed { get; init; } = 5;

    /// Seconds until it is at full speed.
    public float AccelerationDuration { get; init; } = 0.75f;
    public bool RotateToTarget { get; init; }

    /// The share of the turn that is made in a second.
    public float RotationSlerpSpeed { get; init; } = 8;

    public void Activate()
    {
        _activationTime = 0;
        IsActivated = true;
    }

    public void Deactivate() => IsActivated = false;

    protected override void OnEnabled() => _activationTime = 0;

    protected override void OnLateFrame()
    {
        if (!IsActivated || !Target.IsAlive)
            return;
        var pace = GetAccelerationMultiplier() * Clock.Delta;
        // Between two places that are metres apart, a straight line is as good as an arc round the world's origin.
        Transform.Position = Vector3.Lerp(Transform.Position, GetDesiredPosition(Target!), (pace * PositionSlerpSpeed).Clamped01);
        var way = Target!.Position - Transform.Position;
        if (RotateToTarget && way.LengthSquared() > Near)
            Transform.Rotation = Quaternion.Slerp(
                Transform.Rotation,
                Quaternion.Look(way, Vector3.Up),
                (pace * RotationSlerpSpeed).Clamped01
            );
        _activationTime += Clock.Delta;
    }

    private Vector3 GetDesiredPosition(Transform target)
    {
        var offset = target.Rotation * Offset;
        return target.Position + offset + GetDistanceDirection(target, offset) * Distance;
    }

    private Vector3 GetDistanceDirection(Transform target, Vector3 offset)
    {
        if (offset.LengthSquared() > Near)
            return offset.Normalized;
        var away = Transform.Position - target.Position;
        return away.LengthSquared() > Near ? away.Normalized : -target.Forward;
    }

    private float GetAccelerationMultiplier()
    {
        if (AccelerationDuration <= 0)
            return 1;
        var share = (_activationTime / AccelerationDuration).Clamped01;
        return share * share * (3 - 2 * share);
    }
}
