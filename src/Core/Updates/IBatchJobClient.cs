namespace DefaultUtils;

/// Asks one question a frame and gets the answer in the next.
public interface IBatchJobClient<TCommand, TResult>
{
    /// Makes the client's next question. False asks nothing this time.
    bool TryCreateCommand(out TCommand command);
    void ApplyResult(in TResult result);
}
