namespace DefaultUtils;

/// A way into a state.
public interface ITransition
{
    /// Whether the transition is taken now. Transitions are asked in turn until one says yes.
    bool IsActive { get; }
    IBaseState To { get; }
}
