/*
 * Tells what a loot box holds in a given scene, and whether its type is among those that a
 * district locker locks.
 */
namespace Korrin.Common.Metagame.Configuration;

public interface ILootBoxConfiguration
{
    IContent GetReward(SceneId sceneId, LootBoxType lootBoxType);
    bool IsLockedByDistrictLocker(LootBoxType lootBoxType);
}

public sealed class LootBoxConfiguration(IGameConfigProvider gameConfigProvider)
    : ConfigurationFacade(gameConfigProvider),
        ILootBoxConfiguration
{
    /// <summary>
    /// Finds the scene's entry first, then the first reward of this type in it. A missing scene, a
    /// missing type and an empty Reward end in the same exception, which therefore names both keys.
    /// </summary>
    public IContent GetReward(SceneId sceneId, LootBoxType lootBoxType) =>
        Config
            .LootBoxConfig.LootBoxSceneRewardConfigSet.FindSingle(sceneId.NotEmpty(), static (scene, id) => scene.SceneId == id)
            ?.Rewards.Find(reward => reward.LootBoxType == lootBoxType)
            ?.Reward
        ?? throw new ConfigurationException($"Can't find lootbox reward for scene {sceneId} and lootbox type {lootBoxType}");

    public bool IsLockedByDistrictLocker(LootBoxType lootBoxType) =>
        Config.LootBoxConfig.LootBoxTypesLockedByDistrictLocker.Contains(lootBoxType);
}
