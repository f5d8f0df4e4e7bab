namespace Korrin.Infrastructure;

/// Lets others hear what the game tells.
public interface ISignalObservable
{
    void Subscribe<TSignal>(Action callback);
    void Subscribe<TSignal>(Action<TSignal> callback);

    /// Harmless for who does not listen.
    void Unsubscribe<TSignal>(Action callback);
    void Unsubscribe<TSignal>(Action<TSignal> callback);
}
