namespace Utility.ValueTransitions;

/// How fast a value changes while another is observed. Each call goes on from the last one, so every user keeps its own.
public sealed class FloatTransition(FloatTransitionSettings settings) : IFloatTransition
{
    private float _transitionAcceleration;

    public float GetCurrentAcceleration(float deltaTime, float observedParameter)
    {
        var observed = (MathF.Abs(observedParameter) / settings.MaxObservedValue).Clamped01;
        var factor = settings.AccelerationCurve.At(MathF.Abs(observed - _transitionAcceleration)) + 1;
        var acceleration = factor * settings.TransitionAccelerationSpeed;
        _transitionAcceleration = float.MoveTowards(0, factor, acceleration * deltaTime);
        return acceleration;
    }
}
