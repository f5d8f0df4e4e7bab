namespace DefaultUtils;

/// A sequence of routines, run one after another.
public interface ICoroutineContainer
{
    bool IsPlaying { get; }

    /// Stops the present routine, then runs this one after those that were appended while none was running.
    void Start(Routine routine);
    void Start(Routine[] routines);

    /// Adds routines to the queue. A stopped container runs them at its next start.
    void Append(params Routine[] routines);

    /// Stops the present routine and clears the queue.
    void Stop();
}
