namespace Korrin.Common.Metagame.Configuration.Data.Progressions;

public sealed class DistrictConfig : IDistrictInfo
{
    public DistrictId Id { get; set; } = null!;
    public int CampaignLevelRequiredForUnlock { get; set; }

    /// The deeds that are counted in the district.
    public List<ProgressionCounterId> ProgressionCounterIds { get; set; } = [];
}

public sealed class DistrictSetConfig : ListConfigAsset<DistrictConfig>;
