/*
 * Gathers the game's present state into one dictionary of named values to go with an event. Take
 * first settles the two sources that may be missing, the saved state and a living hero, and then
 * builds a new dictionary from them and the injected services. AddProgress adds the counts of
 * completed content to that same dictionary. Where a source is missing, fallbacks such as 0, an
 * empty list or the text "Null" stand in.
 */
namespace Korrin;

/// The state of the game that goes with every event. Values that are not available yet are zero.
public sealed class AnalyticsSnapshot(
    IAnalyticProvider analyticProvider,
    IGameStateStorage gameStateStorage,
    IHeroesSquadService squad,
    IPerformanceService performanceService,
    IPlayerProvider playerProvider,
    IPlayerInBattleStatusProvider battleStatus,
    ITimeModeProvider timeModeProvider,
    ISceneLoadService sceneLoadService,
    ISceneProviderService sceneProviderService,
    IGameConfigVersionProvider versionProvider,
    IPlayerTagsService playerTagsService,
    IBattlePassProvider battlePassProvider
) : IAnalyticsSnapshot
{
    public Dictionary<string, object?> Take()
    {
        // Get is called only after IsStateExists has confirmed a state. A null state later gives a
        // CashBalance of 0, no tags and an empty ProgressionScore.
        var state = gameStateStorage.IsStateExists() ? gameStateStorage.Get() : null;
        // A dead hero is treated like a missing one, so Health and the three coordinates are 0 and
        // InAir is false until a living unit exists.
        var unit = playerProvider.Unit is { IsAlive: true } player ? player : null;
        var position = unit?.Body.Position;
        var data = new Dictionary<string, object?>
        {
            ["IsOnline"] = App.IsOnline,
            ["Session"] = AnalyticsSession.Count,
            ["Memory"] = RuntimeMemoryUtility.GetEngineTotalMemoryMb(),
            ["DaysVisited"] = DailyVisit.NumberDaysVisited,
            ["DaysVisitedInARow"] = DailyVisit.NumberDaysVisitedInARow,
            ["InGameTime"] = analyticProvider.TotalGameTime,
            ["CashBalance"] = state?.Inventory.Cash.Amount ?? 0,
            ["TimeMode"] = timeModeProvider.TimeModeSystem?.ActiveTimeMode.ToString(),
            ["SelectedHero"] = squad is { IsInitialized: true, HasSelectedMember: true } ? squad.SelectedMember.CharacterId : "Null",
            ["Tags"] = state is null ? [] : playerTagsService.GetAllActiveTags().Select(tag => tag.ToString()).ToList(),
            ["ProgressionScore"] = state is null
                ? new Dictionary<string, object?>()
                : new Dictionary<string, object?> { ["BattlePass"] = battlePassProvider.Get().Experience },
            ["Quality"] = (int)performanceService.CurrentQualityLevel,
            ["BodyPosition"] = position is { } place
                ? new Dictionary<string, object?>
                {
                    ["X"] = place.X,
                    ["Y"] = place.Y,
                    ["Z"] = place.Z,
                }
                : new Dictionary<string, object?>
                {
                    ["X"] = 0,
                    ["Y"] = 0,
                    ["Z"] = 0,
                },
            ["InBattle"] = battleStatus.IsInBattle.CurrentValue.ToString(),
            ["Mount"] = unit.GetSelectedMount(),
            ["Health"] = unit?.State.Health.CurrentValue ?? 0,
            ["InAir"] = unit is { State.IsOnGround: false },
        };
        // Without a saved state the counts are read from a fresh GameState, so the progress keys
        // are present in either case.
        AddProgress(data, state ?? new());
        data["Scene"] = sceneLoadService.LastLoaded ?? sceneProviderService.CurrentMissionSceneId;
        data["ActivityAmount"] = state?.InternalStats.ActivityAmount ?? 0;
        data["SelectedHouseId"] = state?.HouseSelection.SelectedHouseId?.ToString() ?? "";
        // The key TestGroup is absent, not null, unless the configuration version is a remote one.
        if (versionProvider.IsRemoteVersion)
            data["TestGroup"] = versionProvider.GetVersion();
        return data;
    }

    private static void AddProgress(Dictionary<string, object?> data, GameState state)
    {
        data["MainQuests"] = state.MainQuestSetProgress.MissionChainSetProgress.Sum(chain => chain.CompletedMissionsAmount);
        data["SideQuests"] = state.SideQuestSetProgress.MissionChainSetProgress.Sum(chain => chain.CompletedMissionsAmount);
        data["RiddlesQuests"] = state.RiddlesSet.CompletedRiddles.Count;
        // Adds up the counters of every mission in every camp: 2 and 1 in one camp and 3 in
        // another give 6.
        data["Camp"] = state.CampSet.CompletedMissions.Sum(camp => camp.MissionCompletionCounters.Values.Sum());
        data["Encounter"] = state.EncounterProgress.CompleteAmount;
        data["Puzzles"] = state.WorldPuzzlesSet.SolvedPuzzles.Count;
        // Adds the sizes of the groups, not the number of groups: groups of 3 and 2 give 5.
        data["Chest"] = state.LootBoxProgressState.OpenedChest.Values.Sum(boxes => boxes.Count);
        data["Baskets"] = state.LootBoxProgressState.OpenedBeachBaskets.Values.Sum(boxes => boxes.Count);
    }
}
