using Engine.Animation;

namespace Korrin.Session;

/// Moves only in the picture, and not at all far away.
public class CustomCullingGroupAnimator : CustomCullingGroupObject
{
    private Animator? _animator;

    public Animator? Animator { get => _animator; init => _animator = value; }
    /// Off: somebody else decides.
    public bool IsEnabled { get; set; } = true;

    public void SetAnimator(Animator animator) => _animator = animator;

    public override void HandleCullingStateChanged(bool isVisible)
    {
        if (IsEnabled && _animator.IsAlive) _animator.Culling = isVisible ? AnimatorCulling.Bones : AnimatorCulling.Everything;
    }

    public override void HandleCullingStateChanged(int distanceBand)
    {
        if (!IsEnabled) return;
        if (_animator.IsAlive) _animator.IsOn = IsNear(distanceBand);
        else DevLogs.LogError($"Animator is null on {SceneObject.Name}:{nameof(CustomCullingGroupAnimator)}");
    }
}

/// Takes the animator on its own object.
public sealed class AutoBindingCustomCullingGroupAnimator : CustomCullingGroupAnimator
{
    /// Not later: it may be told of while it still sleeps.
    public void Construct() => SetAnimator(Get<Animator>());
}

public sealed class CustomCullingGroupLight : CustomCullingGroupObject
{
    public required Light Light { get; init; }
    public override void HandleCullingStateChanged(int distanceBand) => Light.IsOn = IsNear(distanceBand);
}
