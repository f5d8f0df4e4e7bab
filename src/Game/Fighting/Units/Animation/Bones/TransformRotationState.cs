/*
 * Keeps one bone's rotation for a pose: Save reads it from the bone, while Lerp turns the bone to
 * a blend of two stored rotations and leaves its own stored one alone.
 */
namespace Korrin.Units.Animation;

public sealed record TransformRotationState : ITransformRotationState
{
    public Transform? Transform { get; init; }
    public Quaternion LocalRotation { get; set; } = Quaternion.Identity;

    public void Lerp(ITransformRotationState from, ITransformRotationState to, float lerp) =>
        Transform?.LocalRotation = Quaternion.Lerp(from.LocalRotation, to.LocalRotation, Math.Clamp(lerp, 0, 1));

    public void Save() => LocalRotation = Transform?.LocalRotation ?? LocalRotation;
}
