namespace Korrin.Units.CoreUnit.Combat;

/// Moves what a doll hangs on.
public interface IRagdollProcessor
{
    void Initialize(RagdollController ragdollController);
    bool CanProcessRagdoll();

    /// Moves the joint, and answers how strongly.
    float ProcessRagdoll(float deltaTime);
}

public abstract class HangingRagdollProcessor : IRagdollProcessor
{
    private RagdollController? _ragdollController;
    private Vector3 _initialPosition;

    protected Transform Joint => _ragdollController!.HangJoint!.Transform;

    /// Where the joint was at first; it goes along with whatever carries that.
    protected Vector3 InitialPosition => Joint.Parent?.ToWorld(_initialPosition) ?? _initialPosition;

    public virtual void Initialize(RagdollController ragdollController)
    {
        _ragdollController = ragdollController;
        _initialPosition = CanProcessRagdoll() ? Joint.LocalPosition : Vector3.Zero;
    }

    public bool CanProcessRagdoll() => _ragdollController.IsAlive && _ragdollController.HangJoint.IsAlive;

    public abstract float ProcessRagdoll(float deltaTime);
}
