namespace DefaultUtils;

/// An action state whose actions get their owner, so that they can be static.
public sealed class StateBasedActionState<T>(T state, Action<T>? enterAction = null, Action<T>? exitAction = null) : AbstractState
{
    public override void Enter() => enterAction?.Invoke(state);
    public override void Exit() => exitAction?.Invoke(state);
}
