namespace Utility;

/// Follows a target at a distance, gently at first.
public sealed class ActivatableSlerpTargetFollower : SceneComponent
{
    private const float LeastSquared = 0.0001f;

    private float _activationTime;

    public Transform? Target { get; set; }
    public bool IsActivated { get; set; } = true;
    /// Kept beyond the offset point.
    public float Distance { get; init; } = 2;
    /// As the target sees it.
    public Vector3 Offset { get; init; }
    /// Shares of the way a second.
    public float PositionSlerpSpeed { get; init; } = 5;
    /// Seconds until it follows at full speed.
    public float AccelerationDuration { get; init; } = 0.75f;
    public bool RotateToTarget { get; init; }
    public float RotationSlerpSpeed { get; init; } = 8;

    public void SetTarget(Transform? target) => Target = target;

    public void Activate()
    {
        _activationTime = 0;
        IsActivated = true;
    }

    public void Deactivate() => IsActivated = false;

    protected override void OnEnabled() => _activationTime = 0;

    protected override void OnLateFrame()
    {
        if (!IsActivated || !Target.IsAlive) return;
        var share = GetAccelerationMultiplier() * Clock.Delta;
        // Around the target, so that the way does not depend on where the world has its middle.
        var center = Target.Position;
        Transform.Position = center + Vector3.Arc(Transform.Position - center, GetDesiredPosition() - center, share * PositionSlerpSpeed);
        if (RotateToTarget) Turn(center - Transform.Position, share * RotationSlerpSpeed);
        _activationTime += Clock.Delta;
    }

    private Vector3 GetDesiredPosition()
    {
        var offset = Target!.DirectionToWorld(Offset);
        return Target.Position + offset + GetDistanceDirection(offset) * Distance;
    }

    /// On beyond the offset; without one to where it is now, or else behind the target.
    private Vector3 GetDistanceDirection(Vector3 offset)
    {
        if (offset.LengthSquared() > LeastSquared) return offset.Normalized;
        var way = Transform.Position - Target!.Position;
        return way.LengthSquared() > LeastSquared ? way.Normalized : -Target.Forward;
    }

    private float GetAccelerationMultiplier() => AccelerationDuration <= 0 ? 1 : MathUtilities.CoSinLerp(0, 1, (_activationTime / AccelerationDuration).Clamped01);

    private void Turn(Vector3 way, float share)
    {
        if (way.LengthSquared() > LeastSquared) Transform.Rotation = Quaternion.Slerp(Transform.Rotation, Quaternion.Look(way), share.Clamped01);
    }
}
