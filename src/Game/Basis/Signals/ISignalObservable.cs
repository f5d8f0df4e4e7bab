namespace Korrin.Infrastructure;

/// Lets others subscribe to the game's signals.
public interface ISignalObservable
{
    void Subscribe<TSignal>(Action callback);
    void Subscribe<TSignal>(Action<TSignal> callback);

    /// Does nothing when the callback is not subscribed.
    void Unsubscribe<TSignal>(Action callback);
    void Unsubscribe<TSignal>(Action<TSignal> callback);
}
