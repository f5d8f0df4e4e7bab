namespace Korrin.Missions;

/// Chains of side missions with additional rewards for players who complete several of them.
public sealed class EventMissions(
    IEventMissionConfiguration configuration,
    IContentService contentService,
    IGameMetricWriter metrics,
    ISignalObserver signals
)
{
    /// The level is the mission's number in the chain, from 1. It continues to rise when the chain starts again.
    public void Complete(MissionChainId chain, int level)
    {
        if (Find(chain) is not { } mission)
            return;
        IContent[] reward = [.. configuration.GetRewards(mission, level).Where(content => !contentService.IsOwned(content))];
        contentService.ApplyContent(reward, new("EventMission", ""));
        Tell(mission, level, isSuccess: true, reward);
        metrics.WriteMetric(new CompleteEventMissionMetric(mission));
    }

    public void Fail(MissionChainId chain, int level)
    {
        if (Find(chain) is { } mission)
            Tell(mission, level, isSuccess: false, []);
    }

    private EventMissionId? Find(MissionChainId chain)
    {
        var id = new EventMissionId(chain.ToString()!);
        return configuration.GetAllEventMissionIds().Contains(id) && configuration.IsEventMissionAvailable(id) ? id : null;
    }

    private void Tell(EventMissionId mission, int level, bool isSuccess, IReadOnlyList<IContent> reward)
    {
        switch (configuration.FindNotificationViewInfo(mission, level, isSuccess))
        {
            case IRewardNotificationViewInfo thanks:
                signals.Fire(new ShowRewardNotificationSignal(thanks, reward));
                break;
            case ITextNotificationViewInfo words:
                signals.Fire(new ShowTextNotificationSignal(words));
                break;
        }
    }
}
