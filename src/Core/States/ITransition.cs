namespace DefaultUtils;

/// A way into a state.
public interface ITransition
{
    /// Whether it is taken now. Asked only until one before it says yes.
    bool IsActive { get; }
    IBaseState To { get; }
}
