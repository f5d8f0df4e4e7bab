namespace Korrin.Cheats;

/// Takes the story to any of its missions, there and back.
public sealed class CampaignMissionCheatOptions(
    IMainQuestChainsDatabase database,
    MainQuestChainsProgressService progress,
    IGameStateStorage gameStateStorage,
    ISignalBus signalBus,
    ILastCollectedRewardStorage lastReward
) : ICheatOptions
{
    /// Begins the chosen mission: all before it count as done, without their rewards.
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

    public IReadOnlyList<MissionId> GetMissions() => [.. Chain.Missions.Select(mission => mission.MissionConfig.MissionId)];
}
