namespace Korrin.Session;

/// Something that happens at a certain moment of the game, such as a popup that is shown until it is closed.
public interface ITriggerableAction
{
    /// Actions with a higher priority run earlier. This counts only at the moments Login and ScreenChange; at others the order of
    /// registration does.
    int Priority { get; }
    Task Trigger();
}

/// An action that starts some time after its moment. Only Login and ScreenChange wait for the delay; at other moments the action starts
/// without it.
public interface IDelayedTriggerableAction : ITriggerableAction
{
    TimeSpan Delay { get; }
}
