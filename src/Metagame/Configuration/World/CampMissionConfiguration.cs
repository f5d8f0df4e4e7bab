/*
 * Exposes the timing, rewards, distances and removal rules of camp missions, where per-camp
 * entries are matched by camp set id and most lookups fall back to a default.
 */
namespace Korrin.Common.Metagame.Configuration;

public interface ICampMissionConfiguration
{
    TimeSpan CheckInterval { get; }
    TimeSpan SpawnCheckInterval { get; }
    /// <summary>
    /// Null when no reward entry bears this id; unlike distances, rewards have no default.
    /// </summary>
    CampRewardConfig? GetRewardConfig(string campSetId);
    CampDistanceSettings GetCampDistanceSettings(string campSetId);
    bool IsNeedToForceRemove(string campSetId);
}

public sealed class CampMissionConfiguration(IGameConfigProvider gameConfigProvider)
    : ConfigurationFacade(gameConfigProvider),
        ICampMissionConfiguration
{
    private CampMissionConfig Camps => Config.CampMission;

    public TimeSpan CheckInterval => TimeSpan.FromSeconds(Camps.CheckIntervalSeconds);
    public TimeSpan SpawnCheckInterval => TimeSpan.FromSeconds(Camps.SpawnCheckIntervalSeconds);

    public CampRewardConfig? GetRewardConfig(string campSetId) => Camps.Rewards.Find(reward => reward.CampSetId == campSetId);

    /// <summary>
    /// The default serves both a camp without an override and an override whose settings are null.
    /// </summary>
    public CampDistanceSettings GetCampDistanceSettings(string campSetId) =>
        Camps.OverrideDistanceSettings.Find(distance => distance.CampSetId == campSetId)?.CampDistanceSettings
        ?? Camps.DefaultDistanceSettings;

    /// <summary>
    /// A camp must be listed to be force-removed; an unlisted one gives false.
    /// </summary>
    public bool IsNeedToForceRemove(string campSetId) =>
        Camps.RemoveSettings.Find(rule => rule.CampSetId == campSetId)?.ForceRemove ?? false;
}
