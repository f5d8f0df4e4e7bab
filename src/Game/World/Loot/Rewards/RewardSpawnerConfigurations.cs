using Newtonsoft.Json;

namespace Korrin.World;

public interface IRewardSpawnerConfigurations
{
    /// Distance in metres at which the player collects a reward.
    float CollectRange { get; }
    int DefaultRewardAmount { get; }
    GameObjectAssetId RewardEmitterAssetId { get; }
    GameObjectAssetId CoinAssetId { get; }
    GameObjectAssetId ChestAssetId { get; }

    /// Distance from the player in metres, and time in seconds, after which an opened chest is taken back. 0 for never.
    float RewardCaseDespawnDistance { get; }
    float RewardCaseLifetimeSeconds { get; }

    /// The value of one coin.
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
