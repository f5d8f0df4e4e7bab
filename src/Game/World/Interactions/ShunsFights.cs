namespace Korrin.World;

/// A person with a fixed place in the street who runs away when a fight comes near, watches it from a distance, and returns afterwards.
public sealed class ShunsFights : SceneComponent
{
    /// Metres from the person's place to a fighting enemy, metres to the place for watching, and the speed in metres a second.
    private const float Near = 14;
    private const float Away = 12;
    private const float Speed = 4;
    private const float Pause = 0.25f; // seconds
    private static readonly NameId Run = "Run";
    private static readonly NameId Watch = "Watch";
    private static readonly NameId Idle = "Idle";

    private IPlayerProvider _playerProvider = null!;
    private IActiveEnemyProvider _enemies = null!;
    private Place _post;
    private bool _isAway;
    private double _nextLook;

    private Walker Walker => field ??= Get<Walker>();

    public void Construct(IPlayerProvider playerProvider, IActiveEnemyProvider enemies)
    {
        _playerProvider = playerProvider;
        _enemies = enemies;
    }

    protected override void OnStarted()
    {
        _post = Transform.Place;
        Walker.Areas = NpcNavmeshUtility.WalkableAreaMask;
        Walker.Speed = Speed;
    }

    protected override void OnFrame()
    {
        if (Clock.Now < _nextLook)
            return;
        _nextLook = Clock.Now + Pause;
        if (IsFightNear() != _isAway)
            Leave();
        else if (Walker is { Destination: not null, IsSearching: false, DistanceLeft: < 0.3f })
            Arrive();
    }

    /// While the player controls a pet, there is no hero who could fight.
    private bool IsFightNear()
    {
        if (_playerProvider.Unit is not { IsExist: true, IsActive: true })
            return false;
        foreach (var enemy in _enemies.ActiveEnemy)
            if (
                enemy is { IsAlive: true, Unit: { IsExist: true, State: { IsDead: false, HasAgro: true } } }
                && IsNear(enemy.Transform.Position)
            )
                return true;
        return false;
    }

    private bool IsNear(Vector3 place) => Vector3.DistanceSquared(place, _post.Position) < Near * Near;

    private void Leave()
    {
        _isAway = !_isAway;
        var goal = _post.Position;
        if (_isAway && _playerProvider.Unit is { IsExist: true } hero)
        {
            var way = (Transform.Position - hero.Body.Position).Flat;
            var away = way.HasLength ? way.Normalized : -Transform.Forward;
            Navigation.Cast(goal, goal + away * Away, NpcNavmeshUtility.WalkableAreaMask, out goal);
        }
        Walker.Destination = goal;
        Show(Run);
    }

    private void Arrive()
    {
        Walker.Destination = null;
        if (!_isAway)
            Transform.Place = _post;
        else if (_playerProvider.Unit is { IsExist: true } hero)
            Transform.Rotation = Quaternion.About(Vector3.Up, (hero.Body.Position - Transform.Position).Heading);
        Show(_isAway ? Watch : Idle);
    }

    private void Show(NameId trigger) => Get<Animator>().Fire(trigger);
}
