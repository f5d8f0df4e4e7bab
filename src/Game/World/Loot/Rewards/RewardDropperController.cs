/*
 * Launches a cash reward from its own position to a landing point on the way to the player; the
 * spawner does the rest.
 */
namespace Korrin.World;

/// Throws a reward halfway towards the player when a scene calls it.
public sealed class RewardDropperController : SceneComponent
{
    private IRewardSpawner _rewardSpawner = null!;
    private IPlayerProvider _playerProvider = null!;

    public int DropAmount { get; init; } = 100;

    public void Construct(IRewardSpawner rewardSpawner, IPlayerProvider playerProvider)
    {
        _rewardSpawner = rewardSpawner;
        _playerProvider = playerProvider;
    }

    public void DropReward()
    {
        var from = Transform.Position;
        var way = (_playerProvider.Unit!.Body.Position - from).Flat;
        // At 10 metres the reward lands 5 away; at 0.5 it still flies 1.
        _rewardSpawner.SpawnRewardFromToPosition(from, from + way.Normalized * MathF.Max(1, way.Length() / 2), DropAmount);
    }
}
