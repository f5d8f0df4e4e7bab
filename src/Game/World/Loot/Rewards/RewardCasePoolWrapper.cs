namespace Korrin.World;

/// Takes an opened reward chest back when its time is over, or when the player is far away.
public sealed class RewardCasePoolWrapper(
    WizardsChestLootbox rewardCase,
    IAsyncPool pool,
    IPlayerProvider playerProvider,
    IRewardSpawnerConfigurations configurations
) : IDisposable
{
    private readonly CancellationTokenSource _cancelled = new();
    private readonly float _lifetimeSeconds = configurations.RewardCaseLifetimeSeconds;
    private readonly float _despawnDistance = configurations.RewardCaseDespawnDistance;
    private bool _isDisposed;

    private bool IsPlayerFar => _despawnDistance > 0 && playerProvider.IsPlayerFar(rewardCase.Transform.Position, _despawnDistance);

    public async Task ObserveLifetimeAsync(CancellationToken cancellationToken)
    {
        using var either = CancellationTokenSource.CreateLinkedTokenSource(cancellationToken, _cancelled.Token);
        // The chest is earned only once, so it waits until it is opened, however long or far away the player is.
        await Wait.Until(() => !rewardCase.IsAlive || rewardCase.IsCollected).Unless(either.Token);
        var end = _lifetimeSeconds > 0 ? Clock.Now + _lifetimeSeconds : double.PositiveInfinity;
        await Wait.Until(() => !rewardCase.IsAlive || Clock.Now >= end || IsPlayerFar).Unless(either.Token);
        if (_isDisposed)
            return;
        if (rewardCase.IsAlive)
        {
            rewardCase.SceneObject.IsActive = false;
            await pool.ReturnInstanceAsync(rewardCase);
        }
        Dispose();
    }

    public void Cancel()
    {
        if (!_isDisposed)
            _cancelled.Cancel();
    }

    public void Dispose()
    {
        if (_isDisposed)
            return;
        _isDisposed = true;
        _cancelled.Dispose();
    }
}
