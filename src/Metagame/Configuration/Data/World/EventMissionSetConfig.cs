/*
 * Gathers the event missions and finds the level view of one by its id.
 */
namespace Korrin.Common.Metagame.Configuration.Data;

public sealed class EventMissionSetConfig : Asset
{
    public List<EventMissionConfig> Items { get; set; } = [];

    /// <summary>
    /// An unknown mission id makes First throw, while a known mission without a fitting view gives
    /// null.
    /// </summary>
    public EventMissionLevelViewConfig? FindLevelViewConfig(EventMissionId eventMissionId, int eventMissionLevel, bool isSuccess) =>
        Items.First(mission => mission.EventMissionId == eventMissionId).FindLevelViewConfig(eventMissionLevel, isSuccess);
}
