namespace DefaultUtils;

/// One lane of routines, run one after another.
public interface ICoroutineContainer
{
    bool IsPlaying { get; }

    /// Stops what plays, then runs this routine behind those that were appended while nothing played.
    void Start(Routine routine);
    void Start(Routine[] routines);

    /// Queues more routines; a lane that stands still waits for the next start.
    void Append(params Routine[] routines);

    /// Stops what plays, and drops what is queued.
    void Stop();
}
