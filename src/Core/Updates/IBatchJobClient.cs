namespace DefaultUtils;

/// Makes one command a frame and gets its result in the next.
public interface IBatchJobClient<TCommand, TResult>
{
    /// Creates the client's next command. False skips this frame.
    bool TryCreateCommand(out TCommand command);
    void ApplyResult(in TResult result);
}
