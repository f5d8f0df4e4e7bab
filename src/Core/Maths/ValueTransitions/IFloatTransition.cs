namespace Utility.ValueTransitions;

/// An acceleration that depends on a watched value.
public interface IFloatTransition
{
    float GetCurrentAcceleration(float deltaTime, float observedParameter);
}
