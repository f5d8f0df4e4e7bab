namespace Korrin.Session;

/// Activates the life around the player when play begins, and stops it when play ends.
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
            // Play begins even if the request for a rating has failed.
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
        // The screen is dark by now. The crowd is removed, because it still flees from the last attempt.
        if (_isRestart)
            dynamicObjects.Clear();
        _isRestart = false;
    }
}
