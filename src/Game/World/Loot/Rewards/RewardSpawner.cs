namespace Korrin.World;

/// Places cash in the world for the player to pick up. It belongs to the player from the moment of the call: the saved game holds the
/// amount, each arriving coin is subtracted, and the next start pays the rest. A reward with a name in `once` is given only once: the saved
/// game remembers the name.
public interface IRewardSpawner
{
    bool IsTaken(string once);
    void SpawnDefaultRewardAtPosition(Vector3 position, string? once = null, float delay = 0);

    /// Does nothing if `once` is given and that reward was placed before. `delay` is the seconds until the cash appears.
    void SpawnRewardAtPosition(Vector3 position, int amount, string? once = null, float delay = 0);

    /// Spawns a reward that first flies from one place to the other.
    void SpawnRewardFromToPosition(Vector3 from, Vector3 to, int amount);

    /// Places a chest with this amount of cash.
    Task SpawnRewardCaseAtPositionAsync(Vector3 position, int amount, Quaternion? rotation = null);

    /// Saves the cash for chests whose places are not known yet.
    void PromiseCases(int count, int amount);

    /// Places a chest whose cash has been promised.
    Task SpawnPromisedCaseAsync(Vector3 position, int amount, Quaternion? rotation = null);

    /// Lets the cash out of a box that the player has opened.
    void SpawnRewardOf(BaseLootBoxObject box, int amount);

    /// Creates a reward without starting it, which is up to the caller. It belongs to the player once it is taken, or at once if
    /// `isEarned`.
    Task<RewardEmitterWrapper> SpawnRewardEmitterAsync(Vector3 position, int amount, string? once = null, bool isEarned = false);

    /// Saves cash whose reward is still to come: the next start pays it, unless it is taken back by then.
    void Promise(int cash);

    /// Takes back promised cash, because it is now paid in another way.
    void TakeBack(int cash);
}

public sealed class RewardSpawner(
    IRewardSpawnerConfigurations configurations,
    IAsyncPoolFactory asyncPoolFactory,
    IAsyncPoolStorage asyncPoolStorage,
    IPlayerProvider playerProvider,
    ISceneLoadService sceneLoadService,
    IGameStateStorage gameStateStorage,
    IContentService contentService
) : IRewardSpawner, INeedInitialize
{
    public const string EmitterName = "RewardEmitter";
    public const string CoinsName = "Coins";
    public const string ChestName = "Chest";

    private readonly HashSet<WizardsChestLootbox> _chests = [];
    private IAsyncPool _emitterAsyncPool = null!;
    private IAsyncPool _chestAsyncPool = null!;

    private LootBoxProgressState Progress => gameStateStorage.Get().LootBoxProgressState;

    public void Initialize()
    {
        asyncPoolStorage.Add<CoinThrower>(asyncPoolFactory.CreatePool<CoinThrower>(CoinsName, configurations.CoinAssetId, true), CoinsName);
        _emitterAsyncPool = asyncPoolFactory.CreatePool<RewardEmitterController>(EmitterName, configurations.RewardEmitterAssetId, true);
        asyncPoolStorage.Add<RewardEmitterController>(_emitterAsyncPool, EmitterName);
        _chestAsyncPool = asyncPoolFactory.CreatePool<WizardsChestLootbox>(ChestName, configurations.ChestAssetId, true);
        asyncPoolStorage.Add<WizardsChestLootbox>(_chestAsyncPool, ChestName);
        PayLooseCash();
    }

    public bool IsTaken(string once) => Progress.TakenFromMissions.Contains(once);

    public void SpawnDefaultRewardAtPosition(Vector3 position, string? once, float delay) =>
        SpawnRewardAtPosition(position, configurations.DefaultRewardAmount, once, delay);

    public void SpawnRewardAtPosition(Vector3 position, int amount, string? once, float delay)
    {
        if (once is not null && IsTaken(once))
            return;
        Give(amount, once);
        Run(position, amount, emitter => emitter.UseDefaultAnimation(), delay).Forget();
    }

    public void SpawnRewardFromToPosition(Vector3 from, Vector3 to, int amount)
    {
        Give(amount);
        Run(from, amount, emitter => emitter.UseCurveAnimation(to)).Forget();
    }

    public void SpawnRewardOf(BaseLootBoxObject box, int amount)
    {
        if (box is not WizardsChestLootbox chest || !_chests.Contains(chest))
            Give(amount);
        Run(box.Transform.Position, amount, emitter => emitter.UseDefaultAnimation()).Forget();
    }

    public Task SpawnRewardCaseAtPositionAsync(Vector3 position, int amount, Quaternion? rotation)
    {
        PromiseCases(1, amount);
        return SpawnPromisedCaseAsync(position, amount, rotation);
    }

    public void PromiseCases(int count, int amount) => Give(count * amount);

    public async Task SpawnPromisedCaseAsync(Vector3 position, int amount, Quaternion? rotation)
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

    public Task<RewardEmitterWrapper> SpawnRewardEmitterAsync(Vector3 position, int amount, string? once, bool isEarned)
    {
        if (isEarned)
            Give(amount, once);
        return Spawn(position, amount, isEarned ? null : () => Give(amount, once));
    }

    public void Promise(int cash) => Give(cash);

    public void TakeBack(int cash)
    {
        Progress.LooseCash = Math.Max(0, Progress.LooseCash - cash);
        gameStateStorage.Save();
    }

    private void Give(int amount, string? once = null)
    {
        Progress.LooseCash += amount;
        if (once is not null)
            Progress.TakenFromMissions.Add(once);
        gameStateStorage.Save();
    }

    private void PayLooseCash()
    {
        if (Progress.LooseCash is not (> 0 and var cash))
            return;
        Progress.LooseCash = 0;
        contentService.TryApplyContent(new ResourceContent(new Cash(cash)));
    }

    private async Task<RewardEmitterWrapper> Spawn(Vector3 position, int amount, Action? onTaken)
    {
        var emitter = (await _emitterAsyncPool.GetInstanceAsync<RewardEmitterController>(position, Quaternion.Identity))!;
        emitter.SetReward(amount);
        return new(emitter, playerProvider, configurations.CollectRange, onTaken);
    }

    private async Task Run(Vector3 position, int amount, Func<RewardEmitterWrapper, RewardEmitterWrapper> choose, float delay = 0)
    {
        if (delay > 0)
            await Wait.Seconds(delay);
        await choose(await Spawn(position, amount, null)).ObserveCollectionAsync(App.Quitting);
    }
}
