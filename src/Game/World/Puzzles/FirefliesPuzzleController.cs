using Korrin.Units.CoreUnit.Combat;

namespace Korrin.World;

/// A swarm that waits somewhere at night. It follows the wand of a hero who comes near, and has to be brought home.
public sealed class FirefliesPuzzleController : AbstractPuzzleController
{
    /// Away means by day, and until a swarm that was sent back has faded.
    private enum Stage
    {
        Away,
        Waiting,
        Caught,
        Home,
    }

    private IPlayerProvider _player = null!;
    private ITimeModeProvider _time = null!;
    private EffectsPoolsManger _effects = null!;
    private INavigationService _navigation = null!;
    private PlayerDetector _atStart = null!;
    private PlayerDetector _atTarget = null!;
    private PlayerDetector _inReach = null!;
    private Stage _stage;
    private EffectPoolableElement? _swarm;
    private IDisposable? _line;
    private double _backAt;

    public EffectId FirefliesEffectId { get; init; } = new("fireflies");
    public required Transform FirefliesInitialPoint { get; init; }
    public required Transform FirefliesTargetPoint { get; init; }

    /// In metres: how near a hero has to come, how near the swarm has to be to its home, and how far it follows from its place.
    public float FirefliesInitialPointDetectionRadius { get; init; } = 5;
    public float FirefliesTargetPointDetectionRadius { get; init; } = 5;
    public float FirefliesResetRadius { get; init; } = 50;

    /// Radius of the swarm in metres at its place, and around a wand.
    public float FirefliesIdleRadius { get; init; } = 2;
    public float FirefliesCaptureRadius { get; init; } = 0.3f;

    /// Seconds to change from one radius to the other.
    public float RadiusChangeDuration { get; init; } = 1;
    public float FirefliesFollowResponsiveness { get; init; } = 5;
    public SpriteInteractionTipController? TipController { get; init; }

    /// Points to the waiting fireflies.
    public Transform? DirectionHelpObject { get; init; }
    public DesignerActions CatchActions { get; init; } = new();

    public override bool IsUnderWay => _stage is Stage.Caught;

    private bool IsNight => _time.TimeModeSystem?.DayTimeMode.CurrentValue == TimeMode.Night;
    private Transform? Wand => (_player.Unit?.Weapons?.CurrentWeapon as WandWeapon)?.ProjectilePosition;

    public void Construct(IPlayerProvider player, ITimeModeProvider time, EffectsPoolsManger effects, INavigationService navigation)
    {
        _player = player;
        _time = time;
        _effects = effects;
        _navigation = navigation;
        _atStart = new(FirefliesInitialPoint, FirefliesInitialPointDetectionRadius, player);
        _atTarget = new(FirefliesTargetPoint, FirefliesTargetPointDetectionRadius, player);
        _inReach = new(FirefliesInitialPoint, FirefliesResetRadius, player);
    }

    public override void InitializeUnsolved()
    {
        base.InitializeUnsolved();
        SendBack();
    }

    /// Fireflies that were brought home stay there.
    protected override void Rest()
    {
        if (_stage is Stage.Home)
            return;
        SendBack();
        _stage = Stage.Home;
        TipController?.SceneObject.IsActive = false;
    }

    protected override void OnFrame()
    {
        if (!_player.IsUnitExist)
            return;
        switch (_stage)
        {
            case Stage.Away when IsNight && Clock.Now >= _backAt:
                Appear();
                break;
            case Stage.Waiting when !IsNight:
                SendBack();
                break;
            case Stage.Waiting when _atStart.IsDetected && Wand is not null:
                Catch();
                break;
            case Stage.Caught when _atTarget.IsDetected:
                Deliver();
                break;
            // Caught fireflies stay even when day breaks. They leave when they are too far from their place, or when there is no wand.
            case Stage.Caught when !_inReach.IsDetected || Wand is null:
                SendBack();
                break;
            case Stage.Caught:
                Lead(Wand); // after a change of heroes the wand is another one
                break;
        }
    }

    protected override void OnGone()
    {
        _line?.Dispose();
        _swarm?.ReturnElement();
        base.OnGone();
    }

    private void Appear()
    {
        _stage = Stage.Waiting;
        PointToSwarm(true);
        TipController?.UpdateTipSprite(InteractionTipType.FirefliesRequired);
        _swarm = _effects.RetrieveElement<EffectPoolableElement, Vector3>(
            FirefliesEffectId,
            FirefliesInitialPoint.Position,
            static (swarm, position) =>
            {
                swarm.Lifetime = -1;
                swarm.Transform.Position = position;
            }
        );
        if (_swarm is null)
            return;
        _swarm.Get<WispVisualFollowJitter>().FollowResponsiveness = FirefliesFollowResponsiveness;
        _swarm.Get<WispVisualFollowJitter>().NoiseEnabled = false;
        _swarm.Get<Fireflies>().Spread(FirefliesIdleRadius, 0);
        _swarm.Get<Fireflies>().SoftEnable();
        Lead(FirefliesInitialPoint);
    }

    private void Catch()
    {
        _stage = Stage.Caught;
        PointToSwarm(false);
        TipController?.SceneObject.IsActive = false;
        Lead(Wand);
        _swarm?.Get<WispVisualFollowJitter>().NoiseEnabled = true;
        _swarm?.Get<Fireflies>().Spread(FirefliesCaptureRadius, RadiusChangeDuration);
        _line = _navigation.CreateStaticNavigation(new(RewardPosition)); // the line leads to the ground below the reward
        CatchActions.Run();
    }

    private void Deliver()
    {
        _stage = Stage.Home;
        Lead(FirefliesTargetPoint);
        EndLine();
        CallCompletePuzzle();
    }

    /// Sends the fireflies away. They fade, and at night they are soon back at their place.
    private void SendBack()
    {
        _stage = Stage.Away;
        EndLine();
        PointToSwarm(false);
        TipController?.SceneObject.IsActive = true;
        TipController?.UpdateTipSprite(InteractionTipType.NightRequired);
        if (_swarm is not { } swarm)
            return;
        _swarm = null;
        swarm.Get<WispVisualFollowJitter>().SetTarget(null);
        swarm.Get<Fireflies>().SoftDisable();
        swarm.StopLoop();
        _backAt = Clock.Now + swarm.LoopedReturnDelay;
    }

    private void Lead(Transform? leader) => _swarm?.Get<WispVisualFollowJitter>().SetTarget(leader);

    private void EndLine()
    {
        _line?.Dispose();
        _line = null;
    }

    private void PointToSwarm(bool isPointing)
    {
        if (DirectionHelpObject is not { } help)
            return;
        help.SceneObject.IsActive = isPointing;
        if (isPointing)
            help.Rotation = Quaternion.Look((FirefliesInitialPoint.Position - help.Position).Flat);
    }
}
