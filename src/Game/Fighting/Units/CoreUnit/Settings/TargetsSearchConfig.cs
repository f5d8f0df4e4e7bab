namespace Korrin.Units.CoreUnit;

/// What makes a target the best one. The lowest (distance share + factor) · angle factor wins.
public sealed class TargetsSearchConfig : Asset
{
    public float DistanceFactor { get; init; }

    /// The factor over the degrees from straight ahead.
    public Curve AngleFactor { get; init; } = Curve.Constant(1);
    public ForwardVectorType ForwardType { get; init; }
}
