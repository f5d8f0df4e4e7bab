namespace DefaultUtils;

/// A wait with a memory, for one routine. Yield it like any other.
public abstract class CustomWait
{
    /// Whether to wait on. It is asked at once and then every frame.
    public abstract bool KeepWaiting { get; }

    public static implicit operator Wait(CustomWait wait) => Wait.While(() => wait.KeepWaiting);
}
