namespace Korrin.Session;

/// Wakes what lives around the player when play begins, and lets it rest when it ends.
public sealed class EnvironmentController(
    ISignalBus signalBus,
    IEnemiesCombatHighlighter enemiesCombatHighlighter,
    IInputManager inputManager,
    IRateUsService rateUsService,
    IDistrictManager districtManager,
    IInteractiveTargetScanner interactiveTargetScanner,
    IDynamicObjectsService dynamicObjects
) : IInitialize, IDisposable
{
    private bool _isRestart;

    public void Initialize()
    {
        signalBus.Subscribe<SceneLoadedSignal>(OnSceneLoaded);
        signalBus.Subscribe<MissionRestartSignal>(OnMissionRestart);
        signalBus.Subscribe<GameplayLoopStartedSignal>(OnGameplayLoopStarted);
        signalBus.Subscribe<GameplayLoopEndedSignal>(EndPlay);
    }

    public void Dispose()
    {
        signalBus.Unsubscribe<SceneLoadedSignal>(OnSceneLoaded);
        signalBus.Unsubscribe<MissionRestartSignal>(OnMissionRestart);
        signalBus.Unsubscribe<GameplayLoopStartedSignal>(OnGameplayLoopStarted);
        signalBus.Unsubscribe<GameplayLoopEndedSignal>(EndPlay);
    }

    private void OnSceneLoaded() => signalBus.Fire(new TrySpawnEnvironmentSignal());

    private void OnMissionRestart() => _isRestart = true;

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
        // By now it is dark. The next attempt does not begin among those who fled from the last one.
        if (_isRestart)
            dynamicObjects.Clear();
        _isRestart = false;
    }
}
