namespace Korrin.Units.CoreUnit.Combat;

/// Moves the joint on which a ragdoll hangs.
public interface IRagdollProcessor
{
    void Initialize(RagdollController ragdollController);
    bool CanProcessRagdoll();

    /// Moves the joint. Returns the strength of the movement.
    float ProcessRagdoll(float deltaTime);
}

public abstract class HangingRagdollProcessor : IRagdollProcessor
{
    private RagdollController? _ragdollController;
    private Vector3 _initialPosition;

    protected Transform Joint => _ragdollController!.HangJoint!.Transform;

    /// The first position of the joint. It moves along with the joint's parent.
    protected Vector3 InitialPosition => Joint.Parent?.ToWorld(_initialPosition) ?? _initialPosition;

    public virtual void Initialize(RagdollController ragdollController)
    {
        _ragdollController = ragdollController;
        _initialPosition = CanProcessRagdoll() ? Joint.LocalPosition : Vector3.Zero;
    }

    public bool CanProcessRagdoll() => _ragdollController.IsAlive && _ragdollController.HangJoint.IsAlive;

    public abstract float ProcessRagdoll(float deltaTime);
}
