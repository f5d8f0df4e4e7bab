using Korrin.Missions.Campaign;

namespace Korrin.Cheats;

/// Moves the story to any of its missions, forwards or back.
public sealed class CampaignMissionCheatOptions(
    IMainQuestChainsDatabase database,
    MainQuestChainsProgressService progress,
    IGameStateStorage gameStateStorage,
    ISignalBus signalBus,
    ILastCollectedRewardStorage lastReward,
    IMainQuestService mainQuests,
    ISideQuestService sideQuests
) : ICheatOptions
{
    /// Begins the chosen mission: all missions before it count as done, without their rewards.
    [CheatOption(CheatCategory.CampaignMission, "Go To Mission", 0, Choices = nameof(GetMissions))]
    public MissionId Mission
    {
        get =>
            (Chain.TryGetMission(progress.GetNextMissionNumber(Chain.ChainId), out var next) ? next : Chain.Missions[^1])
                .MissionConfig
                .MissionId;
        set
        {
            if (progress.AcceptedChain is null)
                progress.AcceptMission(Chain.ChainId);
            progress.ResetStageProgress();
            var state = gameStateStorage.Get().MainQuestSetProgress.MissionChainSetProgress.First(state => state.ChainId == Chain.ChainId);
            state.CompletedMissionsAmount = Chain.Missions.FindIndex(mission => mission.MissionConfig.MissionId == value);
            RestartMission();
        }
    }

    /// The chain of the story.
    private MissionChainDatabaseEntry Chain => database.GetAllChains()[0];

    [CheatOption(CheatCategory.CampaignMission, "Restart Mission", 1)]
    public void RestartMission() => signalBus.Fire(new MissionRestartSignal(MissionRestartReason.None));

    [CheatOption(CheatCategory.CampaignMission, "Last Reward", 2)]
    public string LastReward =>
        string.Join(
            ", ",
            lastReward
                .GetReward()
                .Select(content => $"{ContentAnalyticsUtility.GetContentType(content)} {ContentAnalyticsUtility.GetContentValue(content)}")
        );

    /// The phases that run in the story's stage, and in that of the job beside it, with the seconds since each began.
    [CheatOption(CheatCategory.CampaignMission, "Phases", 3)]
    public string Phases =>
        string.Join(
            ", ",
            new IQuestService[] { mainQuests, sideQuests }
                .SelectMany(quests => quests.StageInfo?.GetValueOrDefault("Phases") as IEnumerable<PhaseDetails> ?? [])
                .SelectMany(FindRunning)
                .Select(phase => $"{phase.PhaseType} {phase.DurationMilliseconds / 1000} s")
        );

    private static IEnumerable<PhaseDetails> FindRunning(PhaseDetails phase) =>
        phase.State == MissionState.InProgress ? phase.NestedDetails.SelectMany(FindRunning).Prepend(phase) : [];

    public IReadOnlyList<MissionId> GetMissions() => [.. Chain.Missions.Select(mission => mission.MissionConfig.MissionId)];
}
