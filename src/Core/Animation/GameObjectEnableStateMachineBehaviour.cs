namespace Utility;

/// Shows or hides something on a bone while a state plays.
public sealed class GameObjectEnableStateMachineBehaviour : StateBehaviour
{
    /// A name or path below the bone.
    public string GameObjectName { get; init; } = "";
    public HumanBone TargetBone { get; init; }
    public bool Enable { get; init; }

    public override void Entered(Animator animator, StateMoment state) => Switch(animator, Enable);
    public override void Exited(Animator animator, StateMoment state) => Switch(animator, !Enable);

    private void Switch(Animator animator, bool isActive)
    {
        if (animator.Bone(TargetBone)?.FindChild(GameObjectName) is { } thing) thing.SceneObject.IsActive = isActive;
    }
}
