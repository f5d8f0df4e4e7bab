namespace DefaultUtils;

/// A condition for entering a state.
public interface ITransition
{
    /// Whether the transition is taken now. The machine takes the first one that is active.
    bool IsActive { get; }
    IBaseState To { get; }
}
