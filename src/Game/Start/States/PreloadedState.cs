using Korrin.UI;

namespace Korrin.Infrastructure;

/// Initialises all services that have waited for the saved game.
public sealed class PreloadedState(
    GameStateMachine stateMachine,
    Container container,
    IWindowProvider windowProvider,
    IPlayerTagsService playerTagsService,
    DebugPanel debugPanel,
    ICharacterService characterService,
    ICharacterSkillService characterSkillService
) : AbstractGameState(stateMachine), IState
{
    private const string SuspectTag = "Suspect";

    public void Enter()
    {
        TechFunnelLogger.WriteEvent("PreloadedState.Enter");
        characterSkillService.RemoveAllTemporary();
        characterService.RemoveAllTemporary();
        // A first start without a network may be that of a copied game, so it gets a tag.
        if (!playerTagsService.IsTagExist(SuspectTag))
            playerTagsService.SetTagActive(SuspectTag, !App.IsOnline);
        foreach (var service in container.All<INeedInitialize>())
            Initialize(service);
        if (debugPanel.IsOffered)
            foreach (var options in container.All<ICheatOptions>())
                debugPanel.Add(options);
        Graphics.Globals.Set(GlobalShaderVariables.DitherEffect, 1);
        StateMachine.Enter<LoadLevelState>();
    }

    /// Initialises one service. A service that fails, such as a window without a template, must not stop the others.
    private static void Initialize(INeedInitialize service)
    {
        try
        {
            service.Initialize();
        }
        catch (Exception error)
        {
            DevLogs.LogException(error);
        }
    }

    public void Exit()
    {
        TechFunnelLogger.WriteEvent("PreloadedState.Exit");
        windowProvider.ShowProgress(0.7f);
    }
}
