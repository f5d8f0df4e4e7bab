namespace DefaultUtils;

/// A wait with state, for one routine. Yield it like any other.
public abstract class CustomWait
{
    /// Whether to go on waiting. Read at once and then in every frame.
    public abstract bool KeepWaiting { get; }

    public static implicit operator Wait(CustomWait wait) => Wait.While(() => wait.KeepWaiting);
}
