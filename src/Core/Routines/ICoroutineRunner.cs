namespace DefaultUtils;

/// Runs routines.
public interface ICoroutineRunner
{
    /// Runs the routine's first step at once. The routine itself is the handle for stopping it.
    Routine StartCoroutine(Routine routine);
    void StopCoroutine(Routine? routine);

    /// Whether the runner's scene object is still there.
    bool IsExist { get; }
}
