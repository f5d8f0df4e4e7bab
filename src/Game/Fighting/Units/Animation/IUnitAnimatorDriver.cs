namespace Korrin.Units.Animation;

/// The engine's animator, for all others: what it is told while it has no graph is dropped.
public interface IUnitAnimatorDriver
{
    Animator? Animator { get; }
    UnitAnimatorPreset? Preset { get; }
    AnimatorCulling CullingMode { get; set; }
    bool ApplyRootMotion { get; set; }
    float Speed { get; set; }
    Vector3 RootPosition { get; }

    /// What the last pose moved the root by.
    Vector3 DeltaPosition { get; }

    /// How the root is turned; turning on the spot turns it.
    Quaternion RootRotation { get; }
    float GetDuration(AnimatorTriggerInfo trigger);
    float GetDurationAfterHit(AnimatorTriggerInfo trigger);
    void SetAnimator(Animator? animator);
    void SetPreset(UnitAnimatorPreset? preset);
    bool GetBool(NameId parameter);
    float GetFloat(NameId parameter);
    void SetBool(NameId parameter, bool value);
    void SetFloat(NameId parameter, float value);
    void SetInt(NameId parameter, int value);
    void SetTrigger(NameId parameter);
    void ResetTrigger(NameId parameter);
    void ResetAllTriggers();
}
