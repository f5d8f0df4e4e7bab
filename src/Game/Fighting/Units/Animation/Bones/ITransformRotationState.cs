namespace Korrin.Units.Animation;

/// The rotation of one wing bone in a pose.
public interface ITransformRotationState
{
    Quaternion LocalRotation { get; set; }
    void Lerp(ITransformRotationState from, ITransformRotationState to, float lerp);
    void Save();
}
