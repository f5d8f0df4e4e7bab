using Newtonsoft.Json;

namespace Korrin.World;

public interface IRewardSpawnerConfigurations
{
    /// Metres between the player and a reward that waits.
    float CollectRange { get; }
    int DefaultRewardAmount { get; }
    GameObjectAssetId RewardEmitterAssetId { get; }
    GameObjectAssetId CoinAssetId { get; }
    GameObjectAssetId ChestAssetId { get; }

    /// Metres from the player, and seconds, after which an opened case is taken back; never at 0.
    float RewardCaseDespawnDistance { get; }
    float RewardCaseLifetimeSeconds { get; }

    /// What one coin is worth.
    int SingleCoinReward { get; }
    int RewardToParticlesAmount(int rewardAmount);
}

public sealed class RewardSpawnerConfigurations : Asset, IRewardSpawnerConfigurations
{
    public float CollectRange { get; init; } = 6;
    public int DefaultRewardAmount { get; init; } = 100;
    public int ParticleToRewardRate { get; init; } = 10;
    public required GameObjectAssetId RewardEmitterAssetId { get; init; }
    public required GameObjectAssetId CoinAssetId { get; init; }
    public required GameObjectAssetId ChestAssetId { get; init; }
    public float RewardCaseDespawnDistance { get; init; } = 40;
    public float RewardCaseLifetimeSeconds { get; init; } = 30;

    [JsonIgnore]
    public int SingleCoinReward => ParticleToRewardRate;

    public int RewardToParticlesAmount(int rewardAmount) => ParticleToRewardRate == 0 ? 0 : rewardAmount / ParticleToRewardRate;
}
