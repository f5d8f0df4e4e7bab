/*
 * Sets the animator's parameters by NameId and tells how long triggered animations take. Callers
 * reach it through IUnitAnimator.Driver, as SetIsGrounded does for the grounded flag and
 * CompanionLeap for its fall trigger.
 */
namespace Korrin.Units.Animation;

/// The animator's parameters.
public interface IUnitAnimatorDriver
{
    bool ApplyRootMotion { get; set; }
    float Speed { get; set; }
    /// Turning on the spot turns it.
    Quaternion RootRotation { get; }
    float GetDuration(AnimatorTriggerInfo trigger);
    float GetDurationAfterHit(AnimatorTriggerInfo trigger);
    void SetBool(NameId parameter, bool value);
    void SetFloat(NameId parameter, float value);
    void SetInt(NameId parameter, int value);
    void SetTrigger(NameId parameter);
    void ResetTrigger(NameId parameter);
    void ResetAllTriggers();
}
