namespace DefaultUtils;

/// Whatever can run routines.
public interface ICoroutineRunner
{
    /// Takes the first step at once; the routine itself is the handle.
    Routine StartCoroutine(Routine routine);
    void StopCoroutine(Routine? routine);

    /// False once its scene object is gone.
    bool IsExist { get; }
}
