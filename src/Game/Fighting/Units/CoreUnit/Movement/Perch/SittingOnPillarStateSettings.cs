namespace Korrin.Units.CoreUnit;

/// Metres, seconds and degrees.
public sealed class SittingOnPillarStateSettings : Asset
{
    public AnimatorTriggerInfo? IdleAnimation { get; init; }

    /// Without it the hero gets up at once.
    public bool BlockMovement { get; init; } = true;

    /// Between body and camera, until the hero turns.
    public float RotationAnimationAngle { get; init; } = 70;
    public float RotationAnimationDuration { get; init; } = 1;
    public Layers WebHandleLayerMask { get; init; } = Layers.Of("WebInteraction");

    /// How far below the hero's own height it steps off.
    public float ZipEdgeJumpOffDistance { get; init; } = 30;

    /// Between the stick and the beam.
    public float ZipEdgeJumpOffMinAngle { get; init; } = 45;
    public float SphereCastRadius { get; init; } = 0.2f;
}
