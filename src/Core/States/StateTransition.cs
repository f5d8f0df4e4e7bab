namespace DefaultUtils;

/// A transition whose condition gets its owner, so that it can be static.
public sealed class StateTransition<T>(IBaseState to, T state, Func<T, bool> isActiveCondition) : ITransition
{
    public bool IsActive => isActiveCondition(state);
    public IBaseState To => to;
}
