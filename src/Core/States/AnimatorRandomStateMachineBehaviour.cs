namespace Utility;

/// Goes on to a random variant of the state.
public sealed class AnimatorRandomStateMachineBehaviour : StateBehaviour
{
    /// Names the animator's number that tells the variant: this name with "Id" behind it. No trigger is fired.
    public string TriggerName { get; init; } = "";
    public IReadOnlyList<string> StatesNames { get; init; } = [];

    public override void Entered(Animator animator, StateMoment state)
    {
        if (StatesNames.Count == 0)
            return;
        var index = RandomServiceProvider.GetDefault().Range(0, StatesNames.Count);
        NameId variant = StatesNames[index];
        animator.Set(TriggerName + "Id", index);
        if (variant != state.Name)
            animator.Play(variant, state.Layer);
    }
}
