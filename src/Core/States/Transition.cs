namespace DefaultUtils;

/// Leads to a state while a condition holds.
public sealed class Transition(IBaseState to, Func<bool> isActive) : ITransition
{
    public bool IsActive => isActive();
    public IBaseState To => to;
}
