/*
 * Gets the saved game ready in one synchronous pass: conditions first, then a migrated and mended
 * save or a new game, then the services that are refreshed from it. It ends by entering
 * PreloadedState. Nothing is caught here, so an error in one step keeps the later steps and the
 * next state from running.
 */
using Korrin.Common.Metagame.Configuration.LogicOperations;

namespace Korrin.Infrastructure;

/// Loads the saved game, or begins a new one.
public sealed class GameInitializeState(
    GameStateMachine stateMachine,
    IGameService gameService,
    IGameMigrateService gameMigrateService,
    IDeviceSettingsProvider deviceSettingsProvider,
    IGameStateStorage gameStateStorage,
    ICharacterSkinService characterSkinService,
    IDailyRewardSequenceInitializeService dailyRewardSequenceInitializeService,
    IBattlePassInitializeService battlePassInitializeService,
    IDistrictService districtService,
    IConditionServiceInitializer conditionServiceInitializer,
    SavedGameMender mender
) : AbstractGameState(stateMachine), IState
{
    public void Enter()
    {
        TechFunnelLogger.WriteEvent("GameInitializeState.Enter");
        conditionServiceInitializer.Initialize();
        if (gameService.IsGameCreated())
        {
            // Migration comes before mending, so that the mender sees the migrated form. The
            // storage is asked again for the mender, which also covers a migration that puts a new
            // state object there.
            gameMigrateService.Migrate(gameStateStorage.Get());
            mender.Mend(gameStateStorage.Get());
        }
        else
            CreateGame();

        // The refreshes run for loaded and new games alike, and only once one of the two exists.
        districtService.RefreshDistricts();
        districtService.RefreshActivities();
        characterSkinService.RefreshSkinUnlockers();
        dailyRewardSequenceInitializeService.RefreshDailyRewards();
        battlePassInitializeService.RefreshBattlePass();
        battlePassInitializeService.RefreshProgressionCounters();
        // Must stay last: PreloadedState initialises the services that have waited for the saved
        // game.
        StateMachine.Enter<PreloadedState>();
    }

    public void Exit() => TechFunnelLogger.WriteEvent("GameInitializeState.Exit");

    private void CreateGame() =>
        gameService.CreateGame(
            new()
            {
                DeviceId = deviceSettingsProvider.GetDeviceId(),
                ApplicationStore = deviceSettingsProvider.GetApplicationStore(),
                ClientVersion = GameVersion.Current,
            }
        );
}
