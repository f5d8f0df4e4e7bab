namespace Utility;

/// Acts once in each visit of a state, at a point of its loop. What cannot act yet tries again in the next frame.
public abstract class AnimatorTimedStateMachineBehavior : StateBehaviour
{
    private bool _isTriggered;

    /// A share of one loop, from 0 on; 1 never comes.
    public float TriggerTime { get; init; }

    public override void Entered(Animator animator, StateMoment state) => _isTriggered = false;

    public override void Stepped(Animator animator, StateMoment state)
    {
        if (!_isTriggered && TriggerTime <= state.Progress % 1) _isTriggered = Execute(animator);
    }

    /// False when it could not be done.
    protected abstract bool Execute(Animator animator);
}
