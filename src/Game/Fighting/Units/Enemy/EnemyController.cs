/*
 * Runs one enemy in a fight by linking its behaviour, attack series, movement tactics and the bot
 * brain it shares with others. Construct must come first, then SetSettings, which builds the
 * behaviour and its state from the config. Setting EnableAI then starts the behaviour, and OnFrame
 * passes each frame to it as a full, light or skipped update. Movement tactics have their own
 * state machine, advanced only when WaitTacticLoop is called. OnEnabled and OnDisabled join and
 * leave the brain and the list of active enemies; without a config both stop early and the
 * behaviour never runs.
 */
using Newtonsoft.Json;
using R3;

namespace Korrin.Units;

/// Controls an enemy. In every second frame it makes decisions, in the others it only continues its actions. The enemies alternate.
public sealed class EnemyController : UnitComponent, IAIController
{
    private ISignalObservable _signalObservable = null!;
    private IActiveEnemyProvider _enemyProvider = null!;
    private IBotsBrainProvider _brainProvider = null!;
    private UnitsSpacing _spacing = null!;
    private MovementTacticConfigsPreset _defaultMovementTactics = null!;
    private Container _container = null!;
    private MovementTacticFactory _movementTacticsFactory = null!;

    private MovementTacticStateMachine? _movementTacticStateMachine;
    private UnitStateChangeNotifier? _stateChangeNotifier;
    /// <summary>
    /// Null until SetSettings gets a config. Data reads through it, so a non-null Data also means
    /// that BehaviourConfig and SeriesSystem are set.
    /// </summary>
    private EnemyBehaviour? _enemyBehaviour;
    private NavMeshMovement? _movement;
    private bool _enableAI;
    /// <summary>
    /// Set only by TryStartAI, which requires a config, so OnFrame may use _enemyBehaviour without
    /// a null check while this is true. _enableAI alone does not guarantee that.
    /// </summary>
    private bool _enabledBehaviour;
    private int _unitIndex;
    /// <summary>
    /// True only during the light update in ThinkAhead. It makes DecidesNow false there, so that a
    /// WaitTacticLoop call from that update continues the tactic instead of deciding a second time.
    /// </summary>
    private bool _isSecondHalf;

    /// The behaviour; null for an enemy that takes part in a fight but does not act.
    public EnemyBehaviourConfig? BehaviourConfig { get; private set; }
    public BotGroupId BotGroupId { get; private set; } = new();
    public BotsBrainId? BotsBrainId { get; private set; }
    public EnemyGroupId? EnemyGroup { get; private set; }
    public ISeriesSystem? SeriesSystem { get; private set; }
    public IBot Bot { get; private set; } = null!;

    public EnemyBehaviourStateData? Data => _enemyBehaviour?.State;
    public IUnit? Target => Data?.Target;
    public IMovementTactic? MovementTactic => _movementTacticStateMachine?.CurrentTactic;
    public string? CurrentMoveTactic =>
        _movementTacticStateMachine is { } machine ? machine.CurrentTactic?.GetType().Name : "StateMachineEmpty";
    public string DebugState => _enemyBehaviour?.SM.CurrentState?.GetType().Name ?? "";

    public IAIMovement AIMovement
    {
        get
        {
            if (_movement is not null)
                return _movement;
            _movement = new(Unit, _spacing);
            // Passed as a function because the path search asks again each time: the enemy may
            // cross spawn areas only until its state is initialized. Without Data the answer is
            // false.
            _movement.SetIsSpawnState(() => Data is { IsInitialized: false });
            return _movement;
        }
    }

    public IBotsBrain BotsBrain => _brainProvider.Get(BotsBrainId!);

    public bool ReadyToAttack =>
        Data is { Target: not null } data
        && data.AllowedToAttackTime < Clock.Now
        && (
            BehaviourConfig!.EnemyBehaviourConfiguration.DoNotWaitForSkillCompletions
            || Unit.CombatManager.ActiveSkills is not { HasRunningSkill: true }
        )
        && SeriesSystem!.TryGetAvailableSeries(out _);

    /// <summary>
    /// Reading this also creates Pursuit and AIMovement on first use, so Construct must have run. A
    /// missing ReactionManager counts as no active reaction.
    /// </summary>
    public bool CanEnemyMove =>
        _enableAI
        && SceneObject.Layer == UnitUtils.EnemyLayer
        && Unit.CanMove
        && !Pursuit.IsLeaping
        && Unit.CombatManager.ReactionManager is not { HasActive: true };

    [JsonIgnore]
    public bool EnableAI
    {
        get => _enableAI;
        set
        {
            // Setting true twice must not call TryStartAI again, because that would replace the
            // current movement tactic.
            if (value == _enableAI)
                return;
            _enableAI = value;
            if (value)
            {
                TryStartAI();
                return;
            }
            // The behaviour gets one last full update with _enableAI already false, so
            // CanEnemyMove is false during it. StopMove comes last to end any movement that this
            // update ordered.
            _enabledBehaviour = false;
            _enemyBehaviour?.OnUpdate();
            Unit.Movement.StopMove();
        }
    }

    public Pursuit Pursuit => field ??= new(Unit, AIMovement);

    /// <summary>
    /// Compares the lowest bits of frame and index: unit 3 decides in frame 11 (1 and 1) but not in
    /// frame 10 (0 and 1), while unit 4 does the reverse.
    /// </summary>
    private bool DecidesNow => (Clock.Frame & 1) == (_unitIndex & 1) && !_isSecondHalf;
    private Stride Stride => field ??= Unit.Stride;

    public void Construct(
        ISignalObservable signalObservable,
        IActiveEnemyProvider enemyProvider,
        IBotsBrainProvider brainProvider,
        UnitsSpacing spacing,
        MovementTacticConfigsPreset defaultMovementTactics,
        Container container
    )
    {
        _signalObservable = signalObservable;
        _enemyProvider = enemyProvider;
        _brainProvider = brainProvider;
        _spacing = spacing;
        _defaultMovementTactics = defaultMovementTactics;
        _container = container;
        Bot = new Bot(brainProvider, this);
        _movementTacticsFactory = new(this);
        _movementTacticStateMachine = new();
    }

    /// Sets the behaviour. Call it before the unit is first activated.
    public void SetSettings(EnemyBehaviourConfig? config, BotsBrainId? brainId, EnemyGroupId? enemyGroup, int unitIndex)
    {
        // Without a config the brain and group ids are dropped too, so such an enemy joins no
        // brain and belongs to no group.
        if (config is null)
            return;
        SeriesSystem = new SeriesSystem(Unit, config.Series, _container);
        _stateChangeNotifier = new(Unit, SeriesSystem);
        _unitIndex = unitIndex;
        EnemyGroup = enemyGroup;
        BotGroupId = config.GroupId;
        BotsBrainId = brainId;
        BehaviourConfig = config;
        _enemyBehaviour = new(config.EnemyBehaviourConfiguration, this);
        _enemyBehaviour.State.AttackCooldown = config.AttackSeriesCooldown;
        // Copied here because the subscription that keeps the value current starts only in
        // OnEnabled.
        _enemyBehaviour.State.Health = Unit.State.Health.CurrentValue;
    }

    /// Starts the behaviour if it is enabled.
    public void TryStartAI()
    {
        if (!_enableAI || BehaviourConfig is null)
            return;
        // Spawning has no case in GetMovementConfig, so the factory receives a null config here.
        SetRandomMovementTactic(EnemyTactic.Spawning);
        _enabledBehaviour = true;
    }

    public void ForceUpdateBehaviour() => _enemyBehaviour?.OnUpdate();

    public void TakeHit() => _enemyBehaviour?.TakeHit();

    /// Sets the position for times when there is nothing to do.
    public void SetSpawnPosition(Vector3 position, Quaternion rotation)
    {
        // Has no effect before SetSettings has supplied a config, because Data is still null.
        if (Data is { } data)
        {
            data.InitialPosition = Places.OutOfHill(position);
            data.InitialRotation = rotation;
        }
    }

    public void LookAtTarget()
    {
        if (Target is { IsExist: true } target)
            Unit.Movement.LookAtTarget(target.Body.Transform, ignoreState: false);
    }

    /// Chooses one random movement after another that fits the tactic.
    public void WaitTacticLoop(EnemyTactic tactic)
    {
        if (_movementTacticStateMachine is not { } machine)
            return;
        if (!CanEnemyMove || !SceneObject.IsActiveInScene)
        {
            // The tactic is dropped once, not again in each frame in which the enemy cannot move.
            if (machine.CurrentTactic is not null)
                machine.SetState(null);
            return;
        }
        // A different tactic argument takes effect only when the current movement is complete. To
        // switch at once, call SetRandomMovementTactic.
        if (machine.CurrentStateComplete)
            SetRandomMovementTactic(tactic);
        if (DecidesNow)
            machine.OnUpdate();
        else
            machine.OnLightUpdate();
    }

    /// Chooses the next movement at random.
    public void SetRandomMovementTactic(EnemyTactic tactic) =>
        _movementTacticStateMachine?.SetState(_movementTacticsFactory.Build(GetMovementConfig(tactic)));

    protected override void OnEnabled()
    {
        // Each event and signal subscription made here needs its counterpart in OnDisabled; only
        // the health subscription is handed to WhileEnabled instead.
        Unit.DeathHandler.OnDead += UnitDead;
        _signalObservable.Subscribe<GameplayLoopStartedSignal>(RegisterAgain);
        _signalObservable.Subscribe<GameplayLoopEndedSignal>(RegisterAgain);
        RegisterBot();
        if (BehaviourConfig is null)
            return;

        _enemyProvider.ActivateEnemy(this);
        Unit.Events.Subscribe<TakeDamageSignal>(DamageTaken);
        Unit.CombatManager.ReactionManager?.ReactionSwitchState += ReactionChanged;
        WhileEnabled(Unit.State.Health.Subscribe(Data!, static (health, data) => data.Health = health));
    }

    protected override void OnFrame()
    {
        if (!_enableAI)
            Unit.Movement.StopMove();
        if (!_enabledBehaviour)
            return;
        // A new stride begins only after the last one is over, and only for a length above 1. This
        // comes before Updates is read below, so the new stride already counts in this frame.
        if (Stride.IsOver && CrowdStrides.LengthFor(this, _unitIndex, _spacing) is > 1 and var length)
            Stride.Begin(length);
        // Above 1, this call stands for that many updates; 0 skips the frame; 1 is the normal
        // case, in which full and light updates alternate.
        if (Stride.Updates > 1)
            ThinkAhead(Stride.Updates);
        else if (Stride.Updates == 0)
            return;
        else if (DecidesNow)
            _enemyBehaviour!.OnUpdate();
        else
            _enemyBehaviour!.OnLightUpdate();
    }

    /// Makes decisions for the first half of a stride, and only continues in the second half.
    private void ThinkAhead(int updates)
    {
        // The stretched clock lasts to the end of the method, so both updates run under it. With 6
        // updates each of the two covers 3.
        using var half = Clock.Stretch(updates / 2);
        _enemyBehaviour!.OnUpdate();
        _isSecondHalf = true;
        _enemyBehaviour.OnLightUpdate();
        _isSecondHalf = false;
        // A reaction during the two updates breaks the stride. Comparing with the earlier value
        // keeps the enemy from taking a nap meant for a stride that has since changed.
        if (Stride.Updates == updates)
            Nap(updates);
    }

    protected override void OnDisabled()
    {
        Unit.DeathHandler.OnDead -= UnitDead;
        _signalObservable.Unsubscribe<GameplayLoopStartedSignal>(RegisterAgain);
        _signalObservable.Unsubscribe<GameplayLoopEndedSignal>(RegisterAgain);
        LeaveBrain();
        if (BehaviourConfig is null)
            return;

        _enemyProvider.DisableEnemy(this);
        Unit.Events.Unsubscribe<TakeDamageSignal>(DamageTaken);
        Unit.CombatManager.ReactionManager?.ReactionSwitchState -= ReactionChanged;
    }

    protected override void OnGone()
    {
        _stateChangeNotifier?.Dispose();
        Data?.ForgetTargets();
    }

    /// <summary>
    /// Gives null when the config has no movement tactics, and for a tactic outside the four cases.
    /// </summary>
    private IMovementTacticConfig? GetMovementConfig(EnemyTactic tactic) =>
        BehaviourConfig?.MovementTactics is not { } tactics
            ? null
            : tactic switch
            {
                EnemyTactic.Wait => tactics.GetRandomWaitTactic(_defaultMovementTactics),
                EnemyTactic.ReadyToAttack => tactics.GetRandomReadyForAttackTactic(_defaultMovementTactics),
                EnemyTactic.LookAround => tactics.GetIdleTactic(_defaultMovementTactics),
                EnemyTactic.Afraid => tactics.GetAfraidTactic(_defaultMovementTactics),
                _ => null,
            };

    private void RegisterAgain()
    {
        // An enemy whose AI is off is not registered again when a gameplay loop starts or ends.
        if (_enableAI)
            RegisterBot();
    }

    private void RegisterBot()
    {
        if (BotsBrainId is not null)
            BotsBrain.RegisterBot(Bot);
    }

    /// Leaves the brain, which ends with the fight. The unit remains, because its body may still be falling.
    public void Outlive()
    {
        // The id is cleared last because LeaveBrain needs it to find the brain. Once it is null,
        // the later OnDisabled does not try to leave again.
        EnableAI = false;
        LeaveBrain();
        BotsBrainId = null;
    }

    /// Leaves its brain. The brain may already have been removed together with the fight.
    private void LeaveBrain()
    {
        if (BotsBrainId is null)
            return;
        // Only InvalidOperationException is caught, so that OnDisabled and Outlive can carry on
        // with their remaining steps.
        try
        {
            Bot.ForceReturnToken();
            BotsBrain.RemoveBot(Bot);
        }
        catch (InvalidOperationException error)
        {
            DevLogs.LogException(error);
        }
    }

    /// <summary>
    /// A dead enemy gives its token back at once but stays registered with the brain until
    /// LeaveBrain runs.
    /// </summary>
    private void UnitDead(IUnit _) => Bot.ForceReturnToken();

    private void ReactionChanged(IUnitReaction reaction, SkillStatus status)
    {
        // Any change of a reaction ends the stride and the nap, so that the enemy responds without
        // waiting for them. Only a running reaction also drops the movement tactic.
        Stride.Break();
        Nap(0);
        if (status == SkillStatus.Running)
            _movementTacticStateMachine?.SetState(null);
    }

    private void DamageTaken(TakeDamageSignal signal)
    {
        // Damage reaches the behaviour as a hit only if it interrupts and the unit lacks the
        // automatic melee block attribute.
        if (signal.IsInterrupt && !Unit.HasAttribute(UnitAttributesUtility.CanAutoMeleeBlock))
            TakeHit();
    }
}
