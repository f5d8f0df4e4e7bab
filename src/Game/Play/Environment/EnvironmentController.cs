namespace Korrin.Session;

/// Wakes what lives around the player when play begins, and lets it rest when it ends.
public sealed class EnvironmentController(
    ISignalBus signalBus,
    IEnemiesCombatHighlighter enemiesCombatHighlighter,
    IInputManager inputManager,
    IRateUsService rateUsService,
    IDistrictManager districtManager,
    IInteractiveTargetScanner interactiveTargetScanner
) : IInitialize, IDisposable
{
    public void Initialize()
    {
        signalBus.Subscribe<SceneLoadedSignal>(OnSceneLoaded);
        signalBus.Subscribe<GameplayLoopStartedSignal>(OnGameplayLoopStarted);
        signalBus.Subscribe<GameplayLoopEndedSignal>(EndPlay);
    }

    public void Dispose()
    {
        signalBus.Unsubscribe<SceneLoadedSignal>(OnSceneLoaded);
        signalBus.Unsubscribe<GameplayLoopStartedSignal>(OnGameplayLoopStarted);
        signalBus.Unsubscribe<GameplayLoopEndedSignal>(EndPlay);
    }

    private void OnSceneLoaded() => signalBus.Fire(new TrySpawnEnvironmentSignal());

    private void OnGameplayLoopStarted() => BeginPlay().Forget();

    private async Task BeginPlay()
    {
        try
        {
            await rateUsService.TryShowRateUsAsync();
        }
        catch (Exception error)
        {
            // Play begins also where asking for a rating has failed.
            DevLogs.LogException(error);
        }
        enemiesCombatHighlighter.Enable();
        districtManager.SetupDistricts();
        inputManager.SetActive(true);
        interactiveTargetScanner.Enable();
    }

    private void EndPlay()
    {
        enemiesCombatHighlighter.Disable();
        interactiveTargetScanner.Disable();
    }
}
