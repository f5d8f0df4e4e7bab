namespace Korrin.Camera;

/// The point that the cameras follow. It moves with the current hero and turns more smoothly.
public sealed class UnitTransformFollower : IInitialize, ILateTick, IDisposable
{
    private const string PlayerFollowTransformTag = "PlayerFollowObject";

    /// The upward share of the velocity above which a wall run counts as steep. Its direction along the ground is then too uncertain to
    /// turn to.
    private const float VerticalMovementFactor = 0.5f;
    private const float SmoothTime = 0.007f;

    /// Metres from the feet to the hips in normal movement. Higher hips mean that the animation leaps.
    private const float UsualHips = 1.5f;

    /// Shares of the remaining angle that the point turns in a sixtieth of a second.
    private const float HeroTurn = 0.1f;
    private const float EnemyLockTurn = 0.2f;

    private readonly IPlayerProvider _playerProvider;
    private readonly IInteractiveTargetProvider _interactiveTargetProvider;
    private readonly ICameraCheatOptions _cameraCheatOptions;
    private Vector3 _velocity;

    public UnitTransformFollower(
        IPlayerProvider playerProvider,
        IInteractiveTargetProvider interactiveTargetProvider,
        ICameraCheatOptions cameraCheatOptions
    )
    {
        _playerProvider = playerProvider;
        _interactiveTargetProvider = interactiveTargetProvider;
        _cameraCheatOptions = cameraCheatOptions;
        var point = new SceneObject(PlayerFollowTransformTag);
        point.KeepAcrossScenes();
        FollowTransform = point.Transform;
    }

    public Transform FollowTransform { get; }

    /// Metres to the right, up and ahead of the followed hero.
    public Vector3 TargetPositionOffset { get; set; }

    private Transform? Target => _playerProvider.Unit is not { } unit ? null : unit.State.Mount?.CameraAnchor ?? unit.Body.Transform;

    public void Initialize() => _playerProvider.OnSpawnPlayer += OnSpawnPlayer;

    public void Dispose() => _playerProvider.OnSpawnPlayer -= OnSpawnPlayer;

    public void LateTick() => Follow();

    /// Jumps to the hero's position and direction.
    public void Reset()
    {
        if (_playerProvider.Unit?.Body.Transform is not { IsAlive: true } hero)
            return;
        FollowTransform.Place = hero.Place;
        _velocity = Vector3.Zero;
    }

    private void OnSpawnPlayer(IUnit unit)
    {
        FollowTransform.Position = unit.Body.Position;
        _velocity = Vector3.Zero;
    }

    private void Follow()
    {
        if (Target is not { IsAlive: true } target)
            return;
        var goal =
            target.Position
            + target.Forward * TargetPositionOffset.Z
            + target.Right * TargetPositionOffset.X
            + Vector3.Up * (TargetPositionOffset.Y + LeapOfFigure)
            + WayOfFigure;
        FollowTransform.Position = Vector3.Smooth(FollowTransform.Position, goal, ref _velocity, SmoothTime, Clock.Delta);

        var hero = _playerProvider.Unit!;
        if (hero.HasAttribute(UnitAttributesUtility.WallRunning))
            TurnAlongWall(hero.Body.Velocity, target);
        else if (hero.State.IsClimbing)
            TurnTo(Quaternion.Look(-target.Up.Flat), HeroTurn);
        else if (EnemyLock is { } enemy)
            TurnTo(Quaternion.Look((enemy - FollowTransform.Position).Flat), EnemyLockFactor);
        else
            TurnTo(target.Rotation, HeroTurn);
    }

    /// Metres that the animated figure is above its body: some attacks leap.
    private float LeapOfFigure =>
        _playerProvider.Unit is { State.Mount: null } hero && hero.Animator.Bones.GetBone(HumanBone.Hips) is { IsAlive: true } hips
            ? MathF.Max(0, hips.Position.Y - hero.Body.Position.Y - UsualHips)
            : 0;

    /// The offset of the figure when its body passes through a shop's pent roof.
    private Vector3 WayOfFigure => _playerProvider.Unit is { State.Mount: null } hero ? PentRoofs.WayOut(hero.Body) : Vector3.Zero;

    /// The position of the enemy that the player has targeted. Things that one runs past, such as hydrants, do not count.
    private Vector3? EnemyLock =>
        _interactiveTargetProvider is { HasTarget: true, CurrentTarget.Target.UnitTarget: { Team: UnitTeam.Enemy } enemy }
        && (!enemy.IsStatic || enemy.CanBeBeaten())
            ? enemy.Body.Position
            : null;
    private float EnemyLockFactor =>
        _cameraCheatOptions.OverrideCameraEnemyLockDamping ? _cameraCheatOptions.CameraEnemyLockDamping : EnemyLockTurn;

    private void TurnAlongWall(Vector3 velocity, Transform target)
    {
        if (velocity.Normalized.Y > VerticalMovementFactor)
            FollowTransform.Rotation = target.Rotation;
        else if (velocity.Flat.HasLength)
            FollowTransform.Forward = velocity.Flat;
    }

    private void TurnTo(Quaternion rotation, float share) =>
        FollowTransform.Rotation = Quaternion.Slerp(FollowTransform.Rotation, rotation, 1 - MathF.Pow(1 - share, Clock.Delta * 60));
}
