namespace Korrin.Session;

/// Something that happens at a certain moment of the game, such as a popup that is shown until it is closed.
public interface ITriggerableAction
{
    /// Actions with a higher priority run earlier.
    int Priority { get; }
    Task Trigger();
}

/// An action that starts some time after its moment.
public interface IDelayedTriggerableAction : ITriggerableAction
{
    TimeSpan Delay { get; }
}
