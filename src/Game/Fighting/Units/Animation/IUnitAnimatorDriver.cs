namespace Korrin.Units.Animation;

/// The game's access to the engine's animator. Calls are ignored while the animator has no graph.
public interface IUnitAnimatorDriver
{
    Animator? Animator { get; }
    UnitAnimatorPreset? Preset { get; }
    AnimatorCulling CullingMode { get; set; }
    bool ApplyRootMotion { get; set; }
    float Speed { get; set; }
    Vector3 RootPosition { get; }

    /// The movement of the root in the last frame.
    Vector3 DeltaPosition { get; }

    /// The rotation of the root. Animations that turn on the spot change it.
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
