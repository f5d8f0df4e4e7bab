/*
 * Runs between BootstrapState and GameInitializeState. Enter hands the task of InitializeServices
 * to the state machine, and that task awaits the analytics, then the remote data, reports which
 * configuration version is in use and enters the next state. The saved game is thus touched only
 * after the remote values have been dealt with.
 */
using Korrin.UI;

namespace Korrin.Infrastructure;

/// Starts the analytics and fetches remote values; from here on the configuration is fixed.
public sealed class ServicesInitializeState(
    GameStateMachine stateMachine,
    IAnalyticsAppService analyticsAppService,
    IRemoteDataService remoteDataService,
    IGameConfigVersionProvider gameConfigVersionProvider,
    IWindowProvider windowProvider
) : AbstractGameState(stateMachine), IState
{
    private const int CacheExpirationHours = 12;

    public void Enter() => StateMachine.Follow(InitializeServices());

    public void Exit()
    {
        TechFunnelLogger.WriteEvent("ServicesInitializeState.Exit");
        // The bar rises from state to state: 0.3 in BootstrapState, 0.5 here, 0.7 on leaving
        // PreloadedState and 0.9 after the level is loaded. A new step needs a value between its
        // neighbours.
        windowProvider.ShowProgress(0.5f);
    }

    private async Task InitializeServices()
    {
        TechFunnelLogger.WriteEvent("ServicesInitializeState.Enter");
        TechFunnelLogger.WriteEvent("InitializeCloud.Begin");
        await analyticsAppService.Initialize();
        TechFunnelLogger.WriteEvent("InitializeCloud.End");

        TechFunnelLogger.WriteEvent("LoadRemoteData.Begin");
        // Without remote data the game uses its own configuration.
        await remoteDataService.LoadData(TimeSpan.FromHours(CacheExpirationHours));
        TechFunnelLogger.WriteEvent("LoadRemoteData.End");

        // Read only after LoadData has ended, so that the version and IsRemoteVersion can reflect
        // fetched values.
        var version = gameConfigVersionProvider.GetVersion();
        // The test group is set for a remote version only, while the crash metadata below records
        // the version in both cases.
        if (gameConfigVersionProvider.IsRemoteVersion)
            Outside.Attribution.Set("TestGroup", version);
        Analytics.ControlGroup();
        CrashReportUtility.AddMetadata("Game Config", "Version", version);
        CrashReportUtility.AddMetadata("Game Config", "Is Remote", gameConfigVersionProvider.IsRemoteVersion);
        StateMachine.Enter<GameInitializeState>();
    }
}
