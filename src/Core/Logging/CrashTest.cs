namespace DefaultUtils;

/// Fails on demand, to see that reports arrive.
public sealed class CrashTest : SceneComponent
{
    public void Crash2() => throw new InvalidOperationException();
    public void CrashInfinityLoop() { }
}
