namespace Korrin.Session;

/// Adds bubbles to characters in the world with whom the player can talk, as long as that is possible.
public sealed class InteractableObjectsController(
    ISignalObservable signalObservable,
    IInteractableObjectIndicatorsService indicatorsService
) : IInitialize, IDisposable
{
    public void Initialize()
    {
        signalObservable.Subscribe<OnSpawnedInteractableObjectSignal>(Spawn);
        signalObservable.Subscribe<OnBeginDestroyInteractableObjectSignal>(Destroy);
        signalObservable.Subscribe<InteractableObjectStateChangedSignal>(ChangeState);
        signalObservable.Subscribe<LeaveSceneSignal>(indicatorsService.DestroyAll);
    }

    public void Dispose()
    {
        signalObservable.Unsubscribe<OnSpawnedInteractableObjectSignal>(Spawn);
        signalObservable.Unsubscribe<OnBeginDestroyInteractableObjectSignal>(Destroy);
        signalObservable.Unsubscribe<InteractableObjectStateChangedSignal>(ChangeState);
        signalObservable.Unsubscribe<LeaveSceneSignal>(indicatorsService.DestroyAll);
    }

    private void Spawn(OnSpawnedInteractableObjectSignal signal) => indicatorsService.SpawnBubbleIndicator(signal.InteractableObject);

    private void Destroy(OnBeginDestroyInteractableObjectSignal signal) =>
        indicatorsService.DestroyBubbleIndicator(signal.InteractableObject);

    private void ChangeState(InteractableObjectStateChangedSignal signal) =>
        indicatorsService.SetActiveBubbleIndicator(signal.InteractableObject, signal.IsInteractable);
}
