/*
 * Turns two configured actions into a reward dropped before the hero or a move to a set position.
 * The base class reports each press to OnPressed, which finds the hero and hands the work to the
 * services stored by Construct.
 */
namespace Korrin.Cheats;

/// Keys for things that developers need often: dropping a reward and moving the hero elsewhere.
public sealed class CheatsController : CheatKeys
{
    private const float RewardDistance = 3; // metres

    private IPlayerProvider _playerProvider = null!;
    private IRewardSpawner _rewardSpawner = null!;
    private ITeleportPlayerService _teleportPlayerService = null!;

    public required string SpawnRewardAction { get; init; }
    public required string TeleportAction { get; init; }
    public Vector3 TeleportPosition { get; init; } = new(150, 50, 150);

    public void Construct(IPlayerProvider playerProvider, IRewardSpawner rewardSpawner, ITeleportPlayerService teleportPlayerService)
    {
        _playerProvider = playerProvider;
        _rewardSpawner = rewardSpawner;
        _teleportPlayerService = teleportPlayerService;
    }

    protected override void OnPressed(string action)
    {
        // Both actions need a hero, so without one the press is dropped.
        if (_playerProvider.Unit is not { } player)
            return;
        // With the body at (10, 0, 10) and a Forward of (0, 0, 1), the reward is placed at (10, 0,
        // 13).
        if (action == SpawnRewardAction)
            _rewardSpawner.SpawnDefaultRewardAtPosition(player.Body.Position + player.Body.Forward * RewardDistance);
        if (action == TeleportAction)
            _teleportPlayerService.TeleportByDoorAsync(new() { Position = TeleportPosition }).Forget();
    }
}
