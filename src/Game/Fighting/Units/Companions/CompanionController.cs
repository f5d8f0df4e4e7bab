using Korrin.Common.Metagame.Configuration.LogicOperations;

namespace Korrin.Units;

/// Controls a companion of the player.
public sealed class CompanionController : UnitComponent, IAIController
{
    /// Degrees to either side of the direction from the player to the camera: within HidingAngle the companion is in the way, and FreeAngle
    /// is where it moves instead.
    private const float HidingAngle = 75;
    private const float FreeAngle = 110;

    /// Metres to the player within which the companion can block the view.
    private const float ViewRoom = 7;

    /// The least distance in metres from the player to the place where the companion steps aside.
    private const float BesidePlayer = 2.5f;

    /// Metres to the side of a moving player. Two companions keep the inner lane, the next two the outer one.
    private const float InnerLane = 4;
    private const float OuterLane = 6.5f;

    /// The distance, as a multiple of Berth, from which the player can no longer interact with the companion.
    private const float OutOfReach = 1.55f;

    private readonly MovementTacticStateMachine _movementTacticStateMachine = new();
    private IPlayerProvider _playerProvider = null!;
    private IConditionService _conditionService = null!;
    private ICompanionGuidancePositionService _guidancePositionService = null!;
    private IUiHintService _uiHintService = null!;
    private ICompanionDialogueServiceFactory _dialogueServiceFactory = null!;
    private UnitsSpacing _spacing = null!;
    private ICameraManager _cameraManager = null!;
    private MovementTacticConfigsPreset _defaultMovementTactics = null!;
    private Container _container = null!;
    private MovementTacticFactory _movementTacticsFactory = null!;
    private UnitStateChangeNotifier? _stateChangeNotifier;
    private CompanionBehaviourConfig? _behaviourConfig;
    private CompanionBehaviour? _companionBehaviour;
    private NavMeshMovement? _aiMovement;
    private float _remainingLifetime;
    private int _unitIndex;
    private bool _isClearingView;

    /// Leaps over gaps and on to roofs.
    public GreatLeap Leap => field ??= new(Unit);

    /// Flies after a player on a broom.
    public CompanionFlight Flight => field ??= new(Unit);
    public ISeriesSystem? SeriesSystem { get; private set; }
    public ICompanionDialogueService? Dialogues { get; private set; }
    public CompanionBehaviourStateData? Data => _companionBehaviour?.State;
    public IUnit? Target => Data?.Target;
    public bool IsNeedDestroy => _remainingLifetime <= 0;
    public string? CurrentMoveTactic => _movementTacticStateMachine.CurrentTactic?.GetType().Name;
    public string DebugState => _companionBehaviour?.SM.ActiveState?.GetType().Name ?? "";

    public bool ReadyToAttack =>
        Data is { Target: not null } data
        && data.AllowedToAttackTime < Clock.Now
        && !Leap.IsGoing
        && !Flight.IsFlying
        && Unit.CombatManager.ActiveSkills is not { HasRunningSkill: true }
        && SeriesSystem!.TryGetAvailableSeries(out _);

    public bool CanMove =>
        Unit.CanMove && !Leap.IsGoing && !Flight.IsFlying && Unit.CombatManager.ReactionManager is not { HasActive: true };

    public IAIMovement AIMovement
    {
        get
        {
            if (_aiMovement is not null)
                return _aiMovement;
            _aiMovement = new(Unit, _spacing);
            _aiMovement.SetIsSpawnState(() => Data is { IsInitialized: false });
            return _aiMovement;
        }
    }

    /// Metres to the side of a moving player. Each companion has its own lane, so that they do not land on each other.
    public float Lane => ((_unitIndex & 1) == 0 ? 1 : -1) * ((_unitIndex & 2) == 0 ? InnerLane : OuterLane);

    private bool DecidesNow => (Clock.Frame & 1) == (_unitIndex & 1);

    public void Construct(
        IPlayerProvider playerProvider,
        IConditionService conditionService,
        ICompanionGuidancePositionService guidancePositionService,
        IUiHintService uiHintService,
        ICompanionDialogueServiceFactory dialogueServiceFactory,
        UnitsSpacing spacing,
        ICameraManager cameraManager,
        MovementTacticConfigsPreset defaultMovementTactics,
        Container container
    )
    {
        _dialogueServiceFactory = dialogueServiceFactory;
        _cameraManager = cameraManager;
        _playerProvider = playerProvider;
        _conditionService = conditionService;
        _guidancePositionService = guidancePositionService;
        _uiHintService = uiHintService;
        _spacing = spacing;
        _defaultMovementTactics = defaultMovementTactics;
        _container = container;
        _movementTacticsFactory = new(this);
    }

    /// Sets the behaviour. Call it before the unit is first activated.
    public void SetSettings(CompanionBehaviourConfig? config, int unitIndex)
    {
        if (config is null)
            return;
        SeriesSystem = new SeriesSystem(Unit, config.Series, _container);
        _stateChangeNotifier = new(Unit, SeriesSystem);
        Dialogues = _dialogueServiceFactory.GetDialogues(this, config.CompanionDialogues);
        _behaviourConfig = config;
        _unitIndex = unitIndex;
        _companionBehaviour = new(
            config.CompanionBehaviourConfiguration,
            this,
            _playerProvider,
            _conditionService,
            _guidancePositionService,
            _uiHintService
        );
    }

    /// Starts the companion's lifetime in seconds; 0 or less: unlimited.
    public void Initialize(float lifeTime)
    {
        if (_behaviourConfig is null)
            return;
        _remainingLifetime = lifeTime > 0 ? lifeTime : float.MaxValue;
        Unit.CombatManager.ReactionManager?.ReactionSwitchState += ReactionSetState;
    }

    public void Tick(float deltaTime)
    {
        _remainingLifetime -= deltaTime;
        if (DecidesNow)
            _companionBehaviour!.SM.OnUpdate();
        else
            _companionBehaviour!.SM.OnLightUpdate();
    }

    /// Walks to a place, and leaps where no way leads.
    public void GoTo(Vector3 place, Vector3 look, bool isRun)
    {
        if (!Leap.TryGo(place, AIMovement.IsPathComplete))
            AIMovement.MoveAndLook(place, look, isRun);
    }

    /// The direction from the player to a side where the companion does not block the view: its present side, unless it stands in front of
    /// the camera.
    public Vector3 GetFreeSide(IUnit player)
    {
        var side = (Unit.Body.Position - player.Body.Position).Flat.Normalized;
        if (side == Vector3.Zero)
            side = -player.Body.Forward;
        if (_cameraManager.PlayerCamera is not { } camera)
            return side;
        var toCamera = (camera.Position - player.Body.Position).Flat.Normalized;
        var angle = toCamera == Vector3.Zero ? 180 : Vector3.Angle(toCamera, side, Vector3.Up);
        return MathF.Abs(angle) >= HidingAngle
            ? side
            : toCamera.Turned(angle < 0 || angle == 0 && (_unitIndex & 1) == 0 ? -FreeAngle : FreeAngle);
    }

    /// Moves the companion there at once.
    public void PutAt(Vector3 place)
    {
        AIMovement.StopMovement();
        Unit.Body.Velocity = Vector3.Zero;
        Unit.Body.Transform.Position = place;
    }

    /// Steps aside if the companion stands between the player and the camera, or too close to the player. Returns false if it can stay, as
    /// during a cutscene, which has its own camera.
    public bool TryClearView()
    {
        if (
            _playerProvider is not { IsUnitExist: true, Unit: { State.IsCinematicPlaying: false } player }
            || Unit.DistanceBetweenCenters(player) > ViewRoom
        )
            return false;
        var side = GetFreeSide(player);
        var way = (Unit.Body.Position - player.Body.Position).Flat;
        var berth = _companionBehaviour?.Configuration.Berth ?? 0;
        // After leaving the view it goes on until the player can no longer interact with it. Otherwise it would seem to offer an
        // interaction.
        _isClearingView = Vector3.Angle(side, way) >= 1 || _isClearingView && way.Length() < berth * OutOfReach;
        if (!_isClearingView && way.Length() >= berth)
            return false;
        AIMovement.MoveAndLook(player.Body.Position + side * MathF.Max(BesidePlayer, berth * 2), player.Body.Position, isRun: false);
        return true;
    }

    /// Ends the present action because the player or another system takes control.
    public void Interrupt()
    {
        AIMovement.StopMovement();
        _companionBehaviour?.SM.ActiveState?.Exit();
    }

    public void RefreshAvailableSkills() => SeriesSystem?.RefreshAvailableSeries();

    public void Destroy()
    {
        if (!Unit.IsExist)
            return;
        if (!Unit.HasAttribute(UnitAttributesUtility.Invisible))
            Unit.Animator.Effects.CreateAndPlayEffect(Unit.DeathEffect);
        Unit.Body.Destroy();
    }

    public void LookAtTarget()
    {
        if (Target is { IsExist: true } target)
            Unit.Movement.LookAtTarget(target.Body.Transform, ignoreState: false);
    }

    public void SetRandomMovementTactic(CompanionTactic tactic) =>
        _movementTacticStateMachine.SetState(_movementTacticsFactory.Build(GetRandomMovementSettings(tactic)));

    /// Chooses one random movement after another that fits the tactic.
    public void WaitTacticLoop(CompanionTactic tactic)
    {
        if (!CanMove || !SceneObject.IsActiveInScene)
        {
            _movementTacticStateMachine.SetState(null);
            return;
        }
        if (_movementTacticStateMachine.CurrentStateComplete)
            SetRandomMovementTactic(tactic);
        if (DecidesNow)
            _movementTacticStateMachine.OnUpdate();
        else
            _movementTacticStateMachine.OnLightUpdate();
    }

    protected override void OnDisabled()
    {
        _remainingLifetime = 0;
        Leap.Stop();
        Flight.Land();
        if (_behaviourConfig is not null)
            Unit.CombatManager.ReactionManager?.ReactionSwitchState -= ReactionSetState;
    }

    protected override void OnGone()
    {
        _stateChangeNotifier?.Dispose();
        Data?.ForgetTargets();
    }

    private IMovementTacticConfig? GetRandomMovementSettings(CompanionTactic tactic) =>
        _behaviourConfig?.MovementTactics is not { } tactics
            ? null
            : tactic switch
            {
                CompanionTactic.Wait => tactics.GetRandomWaitTactic(_defaultMovementTactics),
                CompanionTactic.ReadyToAttack => tactics.GetRandomReadyForAttackTactic(_defaultMovementTactics),
                CompanionTactic.LookAround => tactics.GetIdleTactic(_defaultMovementTactics),
                CompanionTactic.Afraid => tactics.GetAfraidTactic(_defaultMovementTactics),
                _ => null,
            };

    private void ReactionSetState(IUnitReaction reaction, SkillStatus status)
    {
        if (status == SkillStatus.Running)
            _movementTacticStateMachine.SetState(null);
    }
}
