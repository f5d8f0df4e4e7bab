namespace DefaultUtils;

/// Whatever can run routines.
public interface ICoroutineRunner
{
    /// Takes the first step at once; the routine itself is the handle.
    Routine StartCoroutine(Routine routine);
    void StopCoroutine(Routine? routine);

    /// Whether the runner's scene object is still there.
    bool IsExist { get; }
}
