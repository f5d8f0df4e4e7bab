/*
 * Shows how many missions of each kind the saved game counts as completed. The constructor
 * subscribes to three completion signals, whose shared handler announces all the counters, and
 * Dispose removes the same subscriptions. The numbers are computed from the saved state when read,
 * so nothing is counted here.
 */
namespace Korrin.Cheats;

public sealed class MissionCountersCheatOptions : LiveCheatOptions, IDisposable
{
    private readonly IGameStateStorage _gameStateStorage;
    private readonly ISignalObservable _signals;

    public MissionCountersCheatOptions(IGameStateStorage gameStateStorage, ISignalObservable signals)
    {
        _gameStateStorage = gameStateStorage;
        _signals = signals;
        // A new kind of counter whose missions end with another signal needs a subscription here
        // and its counterpart in Dispose.
        signals.Subscribe<CampCompletedSignal>(OnMissionCompleted);
        signals.Subscribe<EncounterCompletedSignal>(OnMissionCompleted);
        signals.Subscribe<CampaignMissionCompleteEndSignal>(OnMissionCompleted);
    }

    public override bool IsEnabled => false;

    [CheatOption(CheatCategory.MissionCounters, "MainQuests", 5)]
    public int CompletedMainQuests => State.MainQuestSetProgress.MissionChainSetProgress.Sum(chain => chain.CompletedMissionsAmount);

    [CheatOption(CheatCategory.MissionCounters, "SideQuests", 6)]
    public int CompletedSideQuests => State.SideQuestSetProgress.MissionChainSetProgress.Sum(chain => chain.CompletedMissionsAmount);

    [CheatOption(CheatCategory.MissionCounters, "Encounter", 7)]
    public int CompletedEncounterMissions => State.EncounterProgress.CompleteAmount;

    /// <summary>
    /// Adds the number of counters in each camp, not their values: a camp with two counters adds 2,
    /// however high they stand.
    /// </summary>
    [CheatOption(CheatCategory.MissionCounters, "Camp", 8)]
    public int CompletedCampMissions => State.CampSet.CompletedMissions.Sum(camp => camp.MissionCompletionCounters.Count);

    /// <summary>
    /// With 4 main quests, 2 side quests, 3 encounters and 1 camp mission this gives 10.
    /// </summary>
    [CheatOption(CheatCategory.MissionCounters, "Total", 13)]
    public int CompletedAll => CompletedMainQuests + CompletedSideQuests + CompletedEncounterMissions + CompletedCampMissions;

    private GameState State => _gameStateStorage.Get();

    /// <summary>
    /// Without this the signal source would keep calling, and holding on to, an object that is no
    /// longer used.
    /// </summary>
    public void Dispose()
    {
        _signals.Unsubscribe<CampCompletedSignal>(OnMissionCompleted);
        _signals.Unsubscribe<EncounterCompletedSignal>(OnMissionCompleted);
        _signals.Unsubscribe<CampaignMissionCompleteEndSignal>(OnMissionCompleted);
    }

    /// <summary>
    /// The total is named too, since it changes with each of the other four.
    /// </summary>
    private void OnMissionCompleted() =>
        Announce(
            nameof(CompletedMainQuests),
            nameof(CompletedSideQuests),
            nameof(CompletedEncounterMissions),
            nameof(CompletedCampMissions),
            nameof(CompletedAll)
        );
}
