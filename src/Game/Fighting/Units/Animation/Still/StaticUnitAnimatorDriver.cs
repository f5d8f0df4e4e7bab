namespace Korrin.Units.Animation;

/// Passes parameters to the object's own animator, if there is one. Durations are unknown.
internal sealed class StaticUnitAnimatorDriver(StaticUnitAnimator owner) : IUnitAnimatorDriver
{
    public Animator? Animator => owner.Animator;
    public UnitAnimatorPreset? Preset => null;

    public AnimatorCulling CullingMode
    {
        get => Animator?.Culling ?? AnimatorCulling.Everything;
        set => Animator?.Culling = value;
    }

    /// Only stored: static objects do not move.
    public bool ApplyRootMotion { get; set; }
    public float Speed { get; set; }

    public Vector3 RootPosition => Animator?.Root.Position ?? owner.Transform.Position;
    public Vector3 DeltaPosition => Animator?.RootStep ?? Vector3.Zero;
    public Quaternion RootRotation => Animator?.Root.Rotation ?? owner.Transform.Rotation;

    public float GetDuration(AnimatorTriggerInfo trigger) => 0;

    public float GetDurationAfterHit(AnimatorTriggerInfo trigger) => 0;

    public void SetAnimator(Animator? animator) { }

    public void SetPreset(UnitAnimatorPreset? preset) { }

    public bool GetBool(NameId parameter) => Animator?.GetBool(parameter) ?? false;

    public float GetFloat(NameId parameter) => Animator?.GetFloat(parameter) ?? 0;

    public void SetBool(NameId parameter, bool value) => Animator?.Set(parameter, value);

    public void SetFloat(NameId parameter, float value) => Animator?.Set(parameter, value);

    public void SetInt(NameId parameter, int value) => Animator?.Set(parameter, value);

    /// Fires only triggers that the object's animator has. Units fire many others.
    public void SetTrigger(NameId parameter)
    {
        if (Animator is { } animator && animator.Has(parameter))
            animator.Fire(parameter);
    }

    public void ResetTrigger(NameId parameter) => Animator?.Reset(parameter);

    public void ResetAllTriggers()
    {
        foreach (var trigger in UnitAnimatorUtility.Triggers)
            ResetTrigger(trigger);
    }
}
