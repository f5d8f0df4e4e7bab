namespace Korrin.Missions;

public interface IMainQuestService : IQuestService
{
    /// The place where the accepted mission continues; null for the usual start point.
    PositionConfig? ReturnPoint { get; }

    /// The time of day of the accepted mission, if it sets one.
    FreezeDayTimeRevertableActionConfig? Time { get; }

    /// The place of the running mission's fight, from the talk before it until it is won; null while there is nobody to fight.
    Vector3? FightPlace { get; }
}

/// The missions of the story. The game's configuration may end chains early. Missions that no longer make sense for the player's progress
/// are skipped.
public sealed class MainQuestsService(
    IMainQuestChainsDatabase database,
    MainQuestChainsProgressService progress,
    QuestServices services,
    IConditionFactory conditionFactory,
    IGameFeaturesConfiguration features,
    MissionCast cast,
    ICampaignLevelProvider campaignLevel,
    ICharacterUnlockProvider characterUnlock,
    StoryPace storyPace
) : AbstractQuestService<IMainQuestChainsDatabase>(GameplayActivityType.MainQuests, database, progress, services), IMainQuestService
{
    public PositionConfig? ReturnPoint =>
        HasAcceptedMission() && GetAcceptedEntry() is var entry
            ? entry.MissionConfig.FindReturn(FirstStage, Database.TryGetLaunchPoint(entry, out var start) ? start : null)
            : null;

    public FreezeDayTimeRevertableActionConfig? Time =>
        HasAcceptedMission()
            ? GetAcceptedEntry().MissionConfig.Events.Revertable.OfType<FreezeDayTimeRevertableActionConfig>().FirstOrDefault()
            : null;

    public Vector3? FightPlace =>
        IsMissionPrepared && HasAcceptedMission() && GetAcceptedEntry().MissionConfig is var mission
            ? mission
                .Stages.Skip(Progress.GetAcceptedMissionProgress().StagesComplete)
                .Take(2)
                .Where(stage => stage.Fights.Any())
                .Select(stage => mission.GetPositionConfig(stage.PositionId)?.Position)
                .FirstOrDefault()
            : null;

    /// The index of the stage with which the accepted mission begins. After a defeat the player repeats the lost stage, not the completed
    /// ones.
    protected override int FirstStage => GetAcceptedEntry().MissionConfig.FindStage(Progress.GetAcceptedMissionProgress().StagesComplete);

    public override bool HasAcceptedMission() =>
        Progress.AcceptedChain is { } chain && Progress.GetNextMissionNumber(chain) <= GetMaxMissionNumber(chain);

    public override MissionDatabaseEntry? FindMissionForChain(MissionChainDatabaseEntry chain) =>
        chain.FindMissionFrom(Progress.GetNextMissionNumber(chain.ChainId), GetMaxMissionNumber(chain.ChainId));

    /// Creates the figures of the mission while the player is on the way there.
    protected override void BeforeOffer(MissionDatabaseEntry mission) => cast.Dress(mission.MissionConfig);

    protected override void StageComplete() => Progress.CompleteStage();

    /// A mission that raises no particular hero's trust raises that of the next hero a little.
    protected override IReadOnlyList<IContent> GetReward(MissionDatabaseEntry mission)
    {
        var reward = mission.Reward.GetContent();
        return
            mission.Reward.Trust.Count == 0
            && characterUnlock.Get().GetCampaignReward(campaignLevel.CurrentLevel + 1) is { Amount: > 0 } trust
            ? [.. reward, new ResourceContent(trust)]
            : reward;
    }

    protected override void BeforeReward(IMissionInfo mission) => SignalObserver.Fire(new CampaignMissionCompleteStartSignal(mission));

    protected override void AfterReward()
    {
        storyPace.Remember(campaignLevel.CurrentLevel, Pace);
        SignalObserver.Fire(new CampaignMissionCompleteEndSignal(campaignLevel.CurrentLevel));
    }

    protected override void AfterAccept(MissionChainId chainId)
    {
        while (
            Progress.AcceptedChain == chainId
            && GetAcceptedEntry() is { SkipMissionCondition: { } condition } entry
            && conditionFactory.IsPassed(condition)
        )
        {
            Complete(entry.MissionConfig.MissionId.ToString()!, entry.Reward.GetContent());
            if (
                Database.TryFind(chainId, out var chain)
                && Progress.GetNextMissionNumber(chainId) is var next
                && next <= GetMaxMissionNumber(chainId)
                && chain.TryGetMission(next, out _)
            )
                Progress.AcceptMission(chainId);
        }
    }

    private int GetMaxMissionNumber(MissionChainId chainId) =>
        features.MainQuestLimiters?.Find(limiter => limiter.chainId == chainId)?.lastAvailableMission ?? int.MaxValue;
}
