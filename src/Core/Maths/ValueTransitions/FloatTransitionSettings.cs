namespace Utility.ValueTransitions;

/// The curve is read at how far the watched value is from what was last reached, 0 to 1.
public sealed record FloatTransitionSettings(float TransitionAccelerationSpeed, Curve AccelerationCurve, float MaxObservedValue);
