namespace Utility;

/// Switches an object below a bone on or off while the animator is in the state. However the state ends, the object is set back.
public sealed class GameObjectEnableStateMachineBehaviour : StateBehaviour
{
    /// A name, or names joined by slashes.
    public required string GameObjectName { get; init; }
    public HumanBone TargetBone { get; init; }
    public bool Enable { get; init; } = true;

    public override void Entered(Animator animator, StateMoment state) => Switch(animator, Enable);

    public override void Exited(Animator animator, StateMoment state) => Switch(animator, !Enable);

    private void Switch(Animator animator, bool isActive) =>
        animator.Bone(TargetBone)?.FindChild(GameObjectName)?.SceneObject.IsActive = isActive;
}
