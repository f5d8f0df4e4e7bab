namespace Utility;

/// Gives the animator a cue at a chosen point of the state's loop, once in each visit: a sound, an effect or an event.
public sealed class AnimatorTimedStateMachineBehaviour : StateBehaviour
{
    private bool _isTriggered;

    /// The share of one loop.
    public float TriggerTime { get; init; }

    /// As in an animation's cues, for example "PlaySFX Yawn".
    public required string Cue { get; init; }

    public override void Entered(Animator animator, StateMoment state) => _isTriggered = false;

    public override void Stepped(Animator animator, StateMoment state)
    {
        if (_isTriggered || state.Progress % 1 < TriggerTime)
            return;
        _isTriggered = true;
        animator.Give(Cue);
    }
}
