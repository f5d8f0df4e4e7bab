namespace Korrin.Units.CoreUnit.Combat;

/// Moves what a doll hangs on.
public interface IRagdollProcessor
{
    void Initialize(RagdollController ragdollController);
    bool CanProcessRagdoll();
    /// Answers how strongly it moves it.
    float ProcessRagdoll(float deltaTime);
}

public abstract class HangingRagdollProcessor : IRagdollProcessor
{
    private RagdollController? _ragdollController;

    protected Transform Joint => _ragdollController!.HangJoint!.Transform;
    protected Vector3 InitialPosition { get; private set; }

    public virtual void Initialize(RagdollController ragdollController)
    {
        _ragdollController = ragdollController;
        InitialPosition = CanProcessRagdoll() ? Joint.Position : Vector3.Zero;
    }

    public bool CanProcessRagdoll() => _ragdollController.IsAlive && _ragdollController.HangJoint.IsAlive;
    public abstract float ProcessRagdoll(float deltaTime);
}
