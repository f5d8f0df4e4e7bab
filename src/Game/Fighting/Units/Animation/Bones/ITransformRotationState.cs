namespace Korrin.Units.Animation;

/// How one bone of a wing is turned in a pose.
public interface ITransformRotationState
{
    Quaternion LocalRotation { get; set; }
    void Lerp(ITransformRotationState from, ITransformRotationState to, float lerp);
    void Save();
}
