namespace Korrin.World;

/// Puts cash into the world, for the player to walk up to.
///
/// A reward that is had `once` has a name, which the saved game remembers as soon as it is taken.
public interface IRewardSpawner
{
    bool IsTaken(string once);
    void SpawnDefaultRewardAtPosition(Vector3 position, string? once = null);

    /// Puts up nothing if it is had once and was taken, or still lies about.
    void SpawnRewardAtPosition(Vector3 position, int amount, string? once = null);

    /// Puts up a reward that first flies from one place to the other.
    void SpawnRewardFromToPosition(Vector3 from, Vector3 to, int amount);

    /// Puts up a chest with so much in it. What is still in it when the game ends is paid all the same.
    Task SpawnRewardCaseAtPositionAsync(Vector3 position, int amount, Quaternion? rotation = null);

    /// Makes a reward that is not begun yet: that is up to whoever asked.
    Task<RewardEmitterWrapper> SpawnRewardEmitterAsync(Vector3 position, int amount, string? once = null);
}

public sealed class RewardSpawner(
    IRewardSpawnerConfigurations configurations,
    IAsyncPoolFactory asyncPoolFactory,
    IAsyncPoolStorage asyncPoolStorage,
    IPlayerProvider playerProvider,
    ISceneLoadService sceneLoadService,
    IGameStateStorage gameStateStorage,
    IContentModel contentModel
) : IRewardSpawner, INeedInitialize, IDisposable
{
    public const string EmitterName = "RewardEmitter";
    public const string CoinsName = "Coins";
    public const string ChestName = "Chest";

    private readonly HashSet<WizardsChestLootbox> _chests = [];
    private readonly HashSet<string> _lying = [];
    private IAsyncPool _emitterAsyncPool = null!;
    private IAsyncPool _chestAsyncPool = null!;

    private List<string> Taken => gameStateStorage.Get().LootBoxProgressState.TakenFromMissions;

    public void Initialize()
    {
        asyncPoolStorage.Add<CoinThrower>(asyncPoolFactory.CreatePool<CoinThrower>(CoinsName, configurations.CoinAssetId, true), CoinsName);
        _emitterAsyncPool = asyncPoolFactory.CreatePool<RewardEmitterController>(EmitterName, configurations.RewardEmitterAssetId, true);
        asyncPoolStorage.Add<RewardEmitterController>(_emitterAsyncPool, EmitterName);
        _chestAsyncPool = asyncPoolFactory.CreatePool<WizardsChestLootbox>(ChestName, configurations.ChestAssetId, true);
        asyncPoolStorage.Add<WizardsChestLootbox>(_chestAsyncPool, ChestName);
    }

    public void Dispose()
    {
        foreach (var chest in _chests)
        {
            if (chest is not { IsCollected: false, RewardContent: { } content } || !gameStateStorage.IsStateExists())
                continue;
            contentModel.TryApplyContent(new(gameStateStorage.Get()), content);
            gameStateStorage.Save();
        }
    }

    public bool IsTaken(string once) => Taken.Contains(once);

    public void SpawnDefaultRewardAtPosition(Vector3 position, string? once) =>
        SpawnRewardAtPosition(position, configurations.DefaultRewardAmount, once);

    public void SpawnRewardAtPosition(Vector3 position, int amount, string? once) =>
        (once is null ? Run(position, amount, emitter => emitter.UseDefaultAnimation()) : RunOnce(position, amount, once)).Forget();

    public void SpawnRewardFromToPosition(Vector3 from, Vector3 to, int amount) =>
        Run(from, amount, emitter => emitter.UseCurveAnimation(to)).Forget();

    public async Task SpawnRewardCaseAtPositionAsync(Vector3 position, int amount, Quaternion? rotation)
    {
        var chest = (await _chestAsyncPool.GetInstanceAsync<WizardsChestLootbox>(position, Quaternion.Identity))!;
        chest.Initialize(new(sceneLoadService.LastLoaded));
        chest.PrepareForReuse();
        chest.RewardContent = new ResourceContent(new Cash(amount));
        chest.Transform.Place = new(position, rotation ?? Quaternion.Identity);
        chest.SceneObject.IsActive = true;
        _chests.Add(chest);
        new RewardCasePoolWrapper(chest, _chestAsyncPool, playerProvider, configurations).ObserveLifetimeAsync(App.Quitting).Forget();
    }

    public async Task<RewardEmitterWrapper> SpawnRewardEmitterAsync(Vector3 position, int amount, string? once)
    {
        var emitter = (await _emitterAsyncPool.GetInstanceAsync<RewardEmitterController>(position, Quaternion.Identity))!;
        emitter.SetReward(amount);
        return new(emitter, playerProvider, configurations.CollectRange, once is null ? null : () => Taken.Add(once));
    }

    private async Task RunOnce(Vector3 position, int amount, string once)
    {
        if (IsTaken(once) || !_lying.Add(once))
            return;
        try
        {
            await (await SpawnRewardEmitterAsync(position, amount, once)).ObserveCollectionAsync(App.Quitting);
        }
        finally
        {
            _lying.Remove(once);
        }
    }

    private async Task Run(Vector3 position, int amount, Func<RewardEmitterWrapper, RewardEmitterWrapper> choose) =>
        await choose(await SpawnRewardEmitterAsync(position, amount, null)).ObserveCollectionAsync(App.Quitting);
}
