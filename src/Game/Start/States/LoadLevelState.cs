using Korrin.UI;

namespace Korrin.Infrastructure;

/// Loads the scene in which the game goes on.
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
        // Collects the garbage of loading: a pause is not noticed here.
        if (Device.GraphicsApi.Length > 0)
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        windowProvider.ShowProgress(0.9f);
        StateMachine.Enter<LoginGameState>();
    }
}
