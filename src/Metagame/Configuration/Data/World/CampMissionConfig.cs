namespace Korrin.Common.Metagame.Configuration.Data;

/// The gangs' camps. Where a camp set has several entries, the first counts.
public sealed class CampMissionConfig
{
    public CampDistanceSettings DefaultDistanceSettings { get; set; } = new();
    public List<CampDistanceConfig> OverrideDistanceSettings { get; set; } = [];
    public float CheckIntervalSeconds { get; set; }
    public float SpawnCheckIntervalSeconds { get; set; }
    public List<CampRewardConfig> Rewards { get; set; } = [];
    public List<CampRemoveConfig> RemoveSettings { get; set; } = [];
}

/// Metres between the player and a camp.
public sealed class CampDistanceSettings
{
    /// The fight for the camp begins when the player is this near.
    public float AcceptanceDistance;

    /// The camp is visible within this distance.
    public float AppearanceDistance;

    /// The fight is lost when the player goes farther away than this.
    public float FailDistance;
    public float DetectionDistance;
}

public sealed class CampDistanceConfig
{
    public CampSetId CampSetId = null!;
    public CampDistanceSettings CampDistanceSettings = new();
}

public sealed class CampRewardConfig
{
    public CampSetId CampSetId = null!;
    public Rarity SuitcaseRarity;
    public int SuitcasesCount;
    public IContent Reward = null!;
    public int RewardCount;
}

public sealed class CampRemoveConfig
{
    public CampSetId CampSetId = null!;
    public bool ForceRemove;
}
