namespace Korrin.Units.CoreUnit;

/// The rules for the best target. The lowest value of (distance share + DistanceFactor) × AngleFactor wins.
public sealed class TargetsSearchConfig : Asset
{
    public float DistanceFactor { get; init; }

    /// The factor over the degrees from straight ahead.
    public Curve AngleFactor { get; init; } = Curve.Constant(1);
    public ForwardVectorType ForwardType { get; init; }
}
