using Engine.Animation;

namespace Korrin.Session;

/// Animates only what is visible, and stops an animator that is far away.
public class CustomCullingGroupAnimator : CustomCullingGroupObject
{
    private Animator? _animator;

    public Animator? Animator
    {
        get => _animator;
        init => _animator = value;
    }

    /// While it is false, other code controls the animator.
    public bool IsEnabled { get; set; } = true;

    public void SetAnimator(Animator animator) => _animator = animator;

    public override void HandleCullingStateChanged(bool isVisible)
    {
        if (IsEnabled && _animator.IsAlive)
            _animator.Culling = isVisible ? AnimatorCulling.Bones : AnimatorCulling.Everything;
    }

    public override void HandleCullingStateChanged(int distanceBand)
    {
        if (!IsEnabled)
            return;
        if (_animator.IsAlive)
            _animator.IsOn = IsNear(distanceBand);
        else
            DevLogs.LogError($"Animator is null on {SceneObject.Name}:{nameof(CustomCullingGroupAnimator)}");
    }
}

/// Uses the animator on its own object.
public sealed class AutoBindingCustomCullingGroupAnimator : CustomCullingGroupAnimator
{
    /// The animator is found here and not later, because culling states may be set while the object is still inactive.
    public void Construct() => SetAnimator(Get<Animator>());
}

public sealed class CustomCullingGroupAudioSource : CustomCullingGroupObject
{
    public required SoundSource AudioSource { get; init; }

    public override void HandleCullingStateChanged(int distanceBand) => AudioSource.IsOn = IsNear(distanceBand);
}

public sealed class CustomCullingGroupLight : CustomCullingGroupObject
{
    public required Light Light { get; init; }

    public override void HandleCullingStateChanged(int distanceBand) => Light.IsOn = IsNear(distanceBand);
}

/// Hides a body and its shadow while the sphere around it is outside the picture.
public sealed class CustomCullingGroupSkinnedMeshRenderer : CustomCullingGroupObject
{
    /// If it is null, all renderers on this object are used.
    public SkinnedRenderer? SkinnedMeshRenderer { get; init; }

    public override void HandleCullingStateChanged(bool isVisible)
    {
        foreach (var renderer in SkinnedMeshRenderer is { } only ? [only] : FindAll<SkinnedRenderer>(In.Object))
            renderer.IsOn = isVisible;
    }
}

/// Stops the physics of a body that is far away, or its collisions.
public sealed class CustomCullingGroupRigidbody : CustomCullingGroupObject, IRestingBody
{
    private bool _isCulled;
    private bool _wasKinematic;
    private bool _detectedCollisions;
    private bool _wasContinuous;

    public required RigidBody Rigidbody { get; init; }
    public bool KinematicBeyondCullDistance { get; init; }

    public bool SuppressCulling { get; set; }

    public void ForceRestore()
    {
        if (!_isCulled)
            return;
        _isCulled = false;
        Restore();
    }

    public override void HandleCullingStateChanged(int distanceBand)
    {
        if (!Rigidbody.IsAlive || SuppressCulling || _isCulled == !IsNear(distanceBand))
            return;
        _isCulled = !_isCulled;
        if (_isCulled)
            Cull();
        else
            Restore();
    }

    protected override void OnCreated()
    {
        _wasKinematic = Rigidbody.IsKinematic;
        _detectedCollisions = Rigidbody.DetectsCollisions;
        _wasContinuous = Rigidbody.IsContinuous;
    }

    protected override void OnGone()
    {
        ForceRestore();
        base.OnGone();
    }

    private void Cull()
    {
        if (Rigidbody.IsKinematic)
            return;
        if (!KinematicBeyondCullDistance)
            Rigidbody.DetectsCollisions = false;
        else
        {
            _wasKinematic = Rigidbody.IsKinematic;
            Rigidbody.IsKinematic = true;
        }
    }

    private void Restore()
    {
        if (!Rigidbody.IsAlive)
            return;
        if (KinematicBeyondCullDistance)
            Rigidbody.IsKinematic = _wasKinematic;
        else
        {
            Rigidbody.DetectsCollisions = _detectedCollisions;
            Rigidbody.IsContinuous = _wasContinuous;
        }
    }
}
