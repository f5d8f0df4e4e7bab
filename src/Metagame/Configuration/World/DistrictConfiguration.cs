/*
 * Reads districts from the game config: the campaign level that unlocks each, their ids, and the
 * progression counters tied to them.
 */
namespace Korrin.Common.Metagame.Configuration;

public interface IDistrictConfiguration
{
    int GetCampaignLevelRequiredForUnlock(DistrictId districtId);
    IReadOnlyList<DistrictId> GetAllDistrictIds();

    /// The counters of what is done in a district.
    IReadOnlyList<IProgressionCounterConfig> GetAllActivities(DistrictId districtId);
}

public sealed class DistrictConfiguration(IGameConfigProvider gameConfigProvider)
    : ConfigurationFacade(gameConfigProvider),
        IDistrictConfiguration
{
    public int GetCampaignLevelRequiredForUnlock(DistrictId districtId) =>
        Config.GetDistrictConfig(districtId.NotEmpty()).CampaignLevelRequiredForUnlock;

    /// <summary>
    /// Builds a new list on each call, in the order of the config.
    /// </summary>
    public IReadOnlyList<DistrictId> GetAllDistrictIds() => Config.DistrictSet.Select(district => district.Id).ToList();

    /// <summary>
    /// Resolves each counter id of the district to its config, keeping order, so the result has one
    /// element per id.
    /// </summary>
    public IReadOnlyList<IProgressionCounterConfig> GetAllActivities(DistrictId districtId) =>
        Config.GetDistrictConfig(districtId).ProgressionCounterIds.ConvertAll(Config.ProgressionCounterSet.GetProgressionCounterConfig);
}
