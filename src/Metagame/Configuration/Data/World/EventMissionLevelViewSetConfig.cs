/*
 * Picks the notification for a level of an event mission, from one list for success and one for
 * failure.
 */
namespace Korrin.Common.Metagame.Configuration.Data;

public sealed class EventMissionLevelViewSetConfig : Asset
{
    public List<EventMissionLevelViewConfig> SuccessViewConfigs { get; set; } = [];
    public List<EventMissionLevelViewConfig> FailViewConfigs { get; set; } = [];

    /// <summary>
    /// The outcome picks the list before the level is searched, so a level that stands just among
    /// the successes gives null after a failure.
    /// </summary>
    public EventMissionLevelViewConfig? FindLevelViewConfig(int eventMissionLevel, bool isSuccess) =>
        (isSuccess ? SuccessViewConfigs : FailViewConfigs).Find(view => view.EventMissionLevel == eventMissionLevel);
}

public sealed class EventMissionLevelViewConfig
{
    public int EventMissionLevel { get; set; }
    public AbstractNotificationConfig NotificationConfig { get; set; } = null!;
}
