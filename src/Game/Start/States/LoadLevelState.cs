using Korrin.UI;

namespace Korrin.Infrastructure;

/// Loads the place where the game goes on.
public sealed class LoadLevelState(
    GameStateMachine stateMachine,
    ISceneLoadService sceneLoadService,
    ISceneProviderService sceneProviderService,
    IWindowProvider windowProvider
) : AbstractGameState(stateMachine), IState
{
    public void Enter() => StateMachine.Follow(LoadLevel());

    public void Exit() => TechFunnelLogger.WriteEvent("LoadLevelState.Exit");

    private async Task LoadLevel()
    {
        TechFunnelLogger.WriteEvent("LoadLevelState.Enter");
        await sceneLoadService.LoadAsync(sceneProviderService.CurrentMissionSceneId);
        Assets.ForgetAhead();
        // Clears up what loading has left behind: here nobody feels how long that takes.
        if (Device.GraphicsApi.Length > 0)
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        windowProvider.ShowProgress(0.9f);
        StateMachine.Enter<LoginGameState>();
    }
}
