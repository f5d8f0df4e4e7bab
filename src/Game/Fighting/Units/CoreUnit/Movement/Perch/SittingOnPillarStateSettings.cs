namespace Korrin.Units.CoreUnit;

/// Metres, seconds and degrees.
public sealed class SittingOnPillarStateSettings : Asset
{
    public AnimatorTriggerInfo? IdleAnimation { get; init; }

    /// Whether the hero stays there; else he gets up at once.
    public bool BlockMovement { get; init; } = true;

    /// Degrees between body and camera from which the hero turns.
    public float RotationAnimationAngle { get; init; } = 70;
    public float RotationAnimationDuration { get; init; } = 1;
    public Layers WebHandleLayerMask { get; init; } = Layers.Of("WebInteraction");

    /// The greatest distance down to the ground for stepping off, without the hero's own height.
    public float ZipEdgeJumpOffDistance { get; init; } = 30;

    /// The least angle in degrees between stick and beam for stepping off.
    public float ZipEdgeJumpOffMinAngle { get; init; } = 45;
    public float SphereCastRadius { get; init; } = 0.2f;
}
