namespace Utility.ValueTransitions;

/// Works out how fast a value changes while another is observed. The result depends on the call before, so every user needs an instance.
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
