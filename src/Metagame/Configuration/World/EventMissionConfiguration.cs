/*
 * Answers which event missions exist, which may be played, and what they show and grant at a
 * level. Lookups by id go through Get, except the notification lookup, which asks the mission set
 * directly. Availability combines the config with the condition service, so it can change during
 * play.
 */
using Korrin.Common.Metagame.Configuration.LogicOperations;

namespace Korrin.Common.Metagame.Configuration;

public interface IEventMissionConfiguration
{
    IReadOnlyList<EventMissionId> GetAllEventMissionIds();
    IReadOnlyList<EventMissionId> GetAllFiniteEventMissionIds();
    bool IsEventMissionAvailable(EventMissionId eventMissionId);
    INotificationViewInfo? FindNotificationViewInfo(EventMissionId eventMissionId, int eventMissionLevel, bool isSuccess);
    IReadOnlyList<IContent> GetRewards(EventMissionId eventMissionId, int eventMissionLevel);
}

public sealed class EventMissionConfiguration(IGameConfigProvider gameConfigProvider, IConditionService conditionService)
    : ConfigurationFacade(gameConfigProvider),
        IEventMissionConfiguration
{
    private List<EventMissionConfig> Missions => Config.EventMissionSet.Items;

    /// <summary>
    /// Lists disabled and locked missions too; filter with IsEventMissionAvailable where that
    /// matters.
    /// </summary>
    public IReadOnlyList<EventMissionId> GetAllEventMissionIds() => Missions.ConvertAll(mission => mission.EventMissionId);

    public IReadOnlyList<EventMissionId> GetAllFiniteEventMissionIds() =>
        Missions.Where(mission => mission.ChainType == ChainType.Finite).Select(mission => mission.EventMissionId).ToList();

    /// Whether a mission may be played. Without a condition an enabled one is open to all.
    public bool IsEventMissionAvailable(EventMissionId eventMissionId)
    {
        var mission = Get(eventMissionId);
        // A disabled mission is refused before its condition is checked.
        return mission.IsEnabled && (mission.UnlockCondition is not { } condition || conditionService.Check(condition));
    }

    /// <summary>
    /// Null when no view config fits the mission, level and outcome, or when the one found has no
    /// notification.
    /// </summary>
    public INotificationViewInfo? FindNotificationViewInfo(EventMissionId eventMissionId, int eventMissionLevel, bool isSuccess) =>
        Config.EventMissionSet.FindLevelViewConfig(eventMissionId, eventMissionLevel, isSuccess)?.NotificationConfig;

    public IReadOnlyList<IContent> GetRewards(EventMissionId eventMissionId, int eventMissionLevel) =>
        Get(eventMissionId).LevelRewardSetConfig.GetRewards(eventMissionLevel);

    /// <summary>
    /// Throws when no mission has this id, so callers must pass a configured one. If two share an
    /// id, the first in the list is used.
    /// </summary>
    private EventMissionConfig Get(EventMissionId eventMissionId) => Missions.First(mission => mission.EventMissionId == eventMissionId);
}
