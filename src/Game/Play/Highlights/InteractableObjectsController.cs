namespace Korrin.Session;

/// Gives bubbles to people who are put into the world to be talked to, for as long as it makes sense.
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
        signalObservable.Subscribe<BeginLoadSceneSignal>(indicatorsService.DestroyAll);
    }

    public void Dispose()
    {
        signalObservable.Unsubscribe<OnSpawnedInteractableObjectSignal>(Spawn);
        signalObservable.Unsubscribe<OnBeginDestroyInteractableObjectSignal>(Destroy);
        signalObservable.Unsubscribe<InteractableObjectStateChangedSignal>(ChangeState);
        signalObservable.Unsubscribe<BeginLoadSceneSignal>(indicatorsService.DestroyAll);
    }

    private void Spawn(OnSpawnedInteractableObjectSignal signal) => indicatorsService.SpawnBubbleIndicator(signal.InteractableObject);

    private void Destroy(OnBeginDestroyInteractableObjectSignal signal) =>
        indicatorsService.DestroyBubbleIndicator(signal.InteractableObject);

    private void ChangeState(InteractableObjectStateChangedSignal signal) =>
        indicatorsService.SetActiveBubbleIndicator(signal.InteractableObject, signal.IsInteractable);
}
