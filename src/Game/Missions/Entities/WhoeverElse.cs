namespace Korrin.Missions;

/// The first of some friends who is not in play: nobody meets himself. They bear the names of heroes.
public sealed class WhoeverElse : SceneComponent
{
    private IPlayerProvider _playerProvider = null!;

    public required IReadOnlyList<SceneObject> Friends { get; init; }

    public void Construct(IPlayerProvider playerProvider) => _playerProvider = playerProvider;

    protected override void OnStarted()
    {
        var hero = _playerProvider.Unit?.Stats.Preset.Id.ToString();
        Friends.First(friend => friend.Name != hero).IsActive = true;
    }
}
