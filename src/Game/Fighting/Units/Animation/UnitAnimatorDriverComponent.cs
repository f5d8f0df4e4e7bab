/*
 * Passes parameters, triggers and root motion between the game and the animator, and answers
 * durations from Preset. Without an animator the getters give neutral values and the setters do
 * nothing, so callers need no check of their own. The animator is searched for on first use unless
 * SetAnimator supplied one; the preset has to be set from outside.
 */
namespace Korrin.Units.Animation;

/// The connection between the game and the engine's animator.
public sealed class UnitAnimatorDriverComponent : SceneComponent, IUnitAnimatorDriver
{
    private bool _hasLooked;

    public Animator? Animator
    {
        get
        {
            // One search is made. A null from it or from a later SetAnimator stays null, while a
            // null set before the first read still leads to the search.
            if (field is null && !_hasLooked)
                field = Find<Animator>();
            _hasLooked = true;
            return field;
        }
        set;
    }

    public UnitAnimatorPreset? Preset { get; set; }

    public AnimatorCulling CullingMode
    {
        get => Animator?.Culling ?? AnimatorCulling.Bones;
        set => Animator?.Culling = value;
    }

    public bool ApplyRootMotion
    {
        get => Animator?.MovesRoot ?? false;
        set => Animator?.MovesRoot = value;
    }

    public float Speed
    {
        get => Animator?.Speed ?? 0;
        set => Animator?.Speed = value;
    }

    public Vector3 RootPosition => Animator?.Root.Position ?? Vector3.Zero;
    public Vector3 DeltaPosition => Animator?.RootStep ?? Vector3.Zero;
    public Quaternion RootRotation => Animator?.Root.Rotation ?? Quaternion.Identity;

    /// <summary>
    /// Reads the preset's table and not the animator, so it also answers while the skin is off;
    /// without a preset it gives 0.
    /// </summary>
    public float GetDuration(AnimatorTriggerInfo trigger) => Preset?.GetDuration(trigger.ParameterName, trigger.ParameterValue) ?? 0;

    public float GetDurationAfterHit(AnimatorTriggerInfo trigger) =>
        Preset?.GetDurationAfterHit(trigger.ParameterName, trigger.ParameterValue) ?? 0;

    public void SetAnimator(Animator? animator) => Animator = animator;

    public void SetPreset(UnitAnimatorPreset? preset) => Preset = preset;

    public bool GetBool(NameId parameter) => Animator?.GetBool(parameter) ?? false;

    public float GetFloat(NameId parameter) => Animator?.GetFloat(parameter) ?? 0;

    public void SetBool(NameId parameter, bool value) => Animator?.Set(parameter, value);

    public void SetFloat(NameId parameter, float value) => Animator?.Set(parameter, value);

    public void SetInt(NameId parameter, int value) => Animator?.Set(parameter, value);

    /// Fires a trigger. Ignored while the skin is off, because the animation would otherwise start when the skin is switched on.
    public void SetTrigger(NameId parameter)
    {
        if (Animator is { IsWorking: true } animator && animator.Has(parameter))
            animator.Fire(parameter);
    }

    public void ResetTrigger(NameId parameter) => Animator?.Reset(parameter);

    public void ResetAllTriggers()
    {
        // Covers the names in Triggers; a pending IdleStyle or BehaviourScenario trigger stays.
        foreach (var trigger in UnitAnimatorUtility.Triggers)
            ResetTrigger(trigger);
    }
}
