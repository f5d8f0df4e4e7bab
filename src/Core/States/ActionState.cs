namespace DefaultUtils;

/// A state made of what happens when it begins and ends.
public sealed class ActionState(Action? enterAction = null, Action? exitAction = null) : AbstractState
{
    public override void Enter() => enterAction?.Invoke();

    public override void Exit() => exitAction?.Invoke();
}
