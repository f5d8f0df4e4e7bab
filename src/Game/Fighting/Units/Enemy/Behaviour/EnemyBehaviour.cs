/*
 * Decides which behaviour state an enemy is in and when it changes. The constructor builds the
 * states around one shared State object and registers two sets of transitions: Always, which names
 * no source state, and From, which starts at a given one. The states write what they perceive into
 * State, and the conditions read it together with the attack token and the controller. OnUpdate
 * first recomputes IsTargetDead and then steps SM. A fight typically runs from searching through
 * targetFound, wait and ready to attack, then back to wait or ready.
 */
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units;

/// The state machine of an enemy's behaviour.
public sealed class EnemyBehaviour
{
    private readonly EnemyController _enemyController;
    private readonly IUnit _enemyUnit;

    public EnemyBehaviour(EnemyBehaviourConfiguration configuration, EnemyController controller)
    {
        _enemyController = controller;
        _enemyUnit = controller.Unit;
        Configuration = configuration;

        // SM and State come from property initializers, which run before this body, so both exist
        // here. The states must receive this same State instance: one with its own copy would be
        // cut off from the conditions below.
        var dead = new EnemyBehaviourDeadState(controller, State, configuration);
        var afraid = new EnemyBehaviourAfraidState(controller, State, configuration);
        var targetDead = new EnemyBehaviourTargetDeadState(controller, State, configuration);
        var targetChanged = new EnemyBehaviourTargetChangedState(controller, State, configuration);
        var spawning = new EnemyBehaviourSpawningState(controller, State, configuration);
        var attack = new EnemyBehaviourAttackState(controller, State, configuration);
        var lockOn = new EnemyBehaviourLockOnSkillSequenceState(controller, State, configuration);
        var takeHit = new EnemyBehaviourTakeHitState(controller, State, configuration);
        var backToSpawn = new EnemyBehaviourBackToSpawnPointState(controller, State, configuration);
        var lookAround = new EnemyBehaviourLookAroundState(controller, State, configuration);
        var ready = new EnemyBehaviourReadyToAttackState(controller, State, configuration);
        var searching = new EnemyBehaviourSearchingForTargetState(controller, State, configuration);
        var targetFound = new EnemyBehaviourTargetFoundState(controller, State, configuration);
        var targetLost = new EnemyBehaviourTargetLostState(controller, State, configuration);
        var wait = new EnemyBehaviourWaitState(controller, State, configuration);
        var evasion = new EnemyBehaviourEvasionState(controller, State, configuration);
        var empty = new EnemyEmptyBehaviourState(controller, State, configuration);

        // The IsAfraid: false guards keep a dead or changed target, a search or a hit from pulling
        // the enemy out of its fear. Death, spawning, lockOn and empty carry no such guard.
        SM.Always(
            (dead, () => IsDead),
            (afraid, () => State.IsAfraid),
            (targetDead, () => State is { IsTargetDead: true, IsAfraid: false }),
            (targetChanged, () => State is { IsTargetChanged: true, IsAfraid: false }),
            (spawning, () => IsSpawning),
            (searching, () => State is { Tactic: EnemyTactic.SearchingForTarget, IsInitialized: false, IsAfraid: false }),
            (takeHit, () => State is { TakeHit: true, IsAfraid: false }),
            (lockOn, () => HasToken && Configuration.LockOnSkillUsing),
            (empty, () => CanLaunchEmpty)
        );

        SM.From(empty, (searching, () => State.IsInitialized));
        // Both conditions hold when fear ends with a target found. Keep wait listed ahead of
        // searching, so that the enemy rejoins the fight.
        SM.From(afraid, (wait, () => State is { IsAfraid: false, IsTargetFound: true }), (searching, () => !State.IsAfraid));
        SM.From(targetDead, (searching, () => !State.IsTargetDead));
        SM.From(spawning, (searching, () => State.IsInitialized));
        // CanEvade draws a new random number whenever its other conditions hold, so two checks in
        // the same frame can differ.
        SM.From(wait, (ready, IsReady), (targetLost, () => IsTargetLost), (evasion, () => CanEvade));
        SM.From(ready, (targetLost, () => IsTargetLost), (attack, () => HasToken && !State.IsEvading), (evasion, () => CanEvade));
        // Ready needs the token to be gone, while ReadyToWait also accepts a token that is still
        // held but no longer has the status Ready.
        SM.From(attack, (ready, () => !HasToken && controller.ReadyToAttack), (targetLost, () => IsTargetLost), (wait, () => ReadyToWait));
        SM.From(takeHit, (wait, () => ReadyToWait), (ready, () => controller.ReadyToAttack));
        SM.From(evasion, (wait, () => !State.IsEvading && ReadyToWait), (ready, IsReady));
        SM.From(backToSpawn, (targetFound, () => State.IsTargetFound), (searching, () => State.IsReachPoint));
        SM.From(lookAround, (targetFound, () => State.IsTargetFound), (backToSpawn, () => CanReturnToSpawn));
        SM.From(searching, (targetFound, () => State.IsTargetFound));
        SM.From(targetLost, (targetFound, () => State.IsTargetFound), (lookAround, () => State.IsReachPoint));
        // Tests the same flag that led into targetFound, so the enemy moves on to wait as long as
        // the flag stays set.
        SM.From(targetFound, (wait, () => State.IsTargetFound));
        SM.From(targetChanged, (wait, () => State.IsTargetFound), (targetLost, () => !State.IsTargetChanged));

        bool IsReady() => !State.IsEvading && controller.ReadyToAttack;
    }

    public EnemyBehaviourStateMachine SM { get; } = new();
    public EnemyBehaviourStateData State { get; } = new();
    public EnemyBehaviourConfiguration Configuration { get; }

    public bool IsDead => State.Health <= 0;
    public bool IsSpawning => !State.IsInitialized && (State.Tactic == EnemyTactic.Spawning || State.HasSpawningPoint);

    /// Whether the enemy must wait, because it has no attack token or has used it.
    public bool ReadyToWait => _enemyController.Bot.Token is not { Status: AttackTokenStatus.Ready } && !_enemyController.ReadyToAttack;
    /// <summary>
    /// A lost target counts only after the cooldown and any running skill. If a series ends at 20
    /// with a cooldown of 2, this stays false until the clock has passed 22.
    /// </summary>
    public bool IsTargetLost =>
        State.IsTargetLost
        && State.AllowedToAttackTime < Clock.Now
        && _enemyUnit.CombatManager.ActiveSkills is not { HasRunningSkill: true };
    /// <summary>
    /// With the target lost at 10 and an EnemyStandTime of 3, this becomes true once the clock has
    /// passed 13.
    /// </summary>
    public bool CanReturnToSpawn => !State.IsTargetFound && State.TargetLostTime + Configuration.EnemyStandTime < Clock.Now;
    public bool CanLaunchEmpty => !_enemyController.EnableAI || _enemyUnit.HasAttribute(SkillChainActivated);

    /// Whether the target is attacking and the enemy can still evade. Nobody evades a finishing move.
    public bool CanEvade =>
        Configuration.CanUseEvasion
        && !State.IsEvading
        && !_enemyUnit.HasAttribute(DisableSkills)
        && _enemyUnit.Body.IsGrounded
        && State.Target is { } target
        && target.HasAttribute(UsingSkill)
        && !target.HasAttribute(Finishing)
        && State.EvasionsInARow < Configuration.MaxEvasionsInARow
        && RandomServiceProvider.GetDefault().Value < Configuration.EvasionChance;

    private static bool IsBeaten(IUnit target) => target.State.Health.CurrentValue <= 0;

    /// <summary>
    /// True for a token of any status, unlike ReadyToWait, which looks at the status.
    /// </summary>
    private bool HasToken => _enemyController.Bot.Token is not null;

    /// Checks the transitions first, then updates the present state.
    public void OnUpdate()
    {
        // Set before the machine runs, so the transitions see this frame's value. One beaten
        // target is not enough: if another in TargetsAround still has health, the result is false
        // and the fight goes on.
        State.IsTargetDead = State.Target is { IsExist: true } target && IsBeaten(target) && State.TargetsAround.All(IsBeaten);
        SM.OnUpdate();
    }

    public void OnLightUpdate() => SM.OnLightUpdate();

    public void TakeHit()
    {
        // Only leaves a mark for the takeHit transition to read. Setting the time to 0 ends any
        // period of ignoring targets, so sight and the full hearing radius work again.
        State.TakeHit = true;
        State.IgnoresTargetsUntil = 0;
    }
}
