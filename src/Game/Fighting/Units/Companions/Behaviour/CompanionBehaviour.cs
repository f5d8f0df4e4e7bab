/*
 * Builds the companion's states and the transitions between them, and owns the data the states
 * share. The states write to State, for example the target, IsInitialized and IsEvading; the
 * conditions here read it, together with the controller and the distance to the player, to decide
 * on the next state. CompanionController drives SM, with OnUpdate in one frame and OnLightUpdate
 * in the next. A usual path runs from spawning to looking around, then back and forth between
 * attack and wait, with evasion branching off wait. Guidance and following join only if the
 * configuration enables them.
 */
using Korrin.Common.Metagame.Configuration.LogicOperations;

namespace Korrin.Units;

/// The state machine of a companion's behaviour.
public sealed class CompanionBehaviour
{
    private readonly IUnit _companionUnit;
    private readonly IPlayerProvider _playerProvider;
    private readonly IConditionService _conditionService;

    public CompanionBehaviour(
        CompanionBehaviourConfiguration configuration,
        CompanionController controller,
        IPlayerProvider playerProvider,
        IConditionService conditionService,
        ICompanionGuidancePositionService guidancePositionService,
        IUiHintService uiHintService
    )
    {
        Configuration = configuration;
        _companionUnit = controller.Unit;
        _playerProvider = playerProvider;
        _conditionService = conditionService;

        // The states get the same State instance, which exists already because property
        // initializers run before the constructor body.
        var spawning = new CompanionBehaviourSpawningState(controller, State, configuration);
        var lookAround = new CompanionBehaviourLookAroundState(controller, State, configuration);
        var attack = new CompanionBehaviourAttackState(controller, State, configuration);
        var wait = new CompanionBehaviourWaitState(controller, State, configuration);
        var dead = new CompanionBehaviourDeadState(controller, State, configuration);
        var evasion = new CompanionBehaviourEvasionState(controller, State, configuration);

        // These two rules are not tied to a source state: spawning holds until its state sets
        // IsInitialized, and death can interrupt whatever is going on.
        SM.Always((spawning, () => !State.IsInitialized), (dead, () => IsDead));
        SM.From(spawning, (lookAround, () => !State.IsTargetFound));
        // A hero can be revived.
        SM.From(dead, (lookAround, () => !IsDead));
        // ReadyToAttack needs a target too, so both conditions hold at once when the companion can
        // attack; attack is listed first.
        SM.From(lookAround, (attack, () => controller.ReadyToAttack), (wait, () => State.IsTargetFound));
        if (configuration.EnablePositionGuidance)
        {
            var guidance = new CompanionBehaviourPositionGuidanceState(
                controller,
                State,
                configuration,
                playerProvider,
                guidancePositionService,
                uiHintService
            );
            SM.From(lookAround, (guidance, () => guidancePositionService.HasPosition));
            SM.From(
                guidance,
                (lookAround, () => !guidancePositionService.HasPosition),
                (attack, () => controller.ReadyToAttack),
                (wait, () => State.IsTargetFound)
            );
        }
        if (configuration.EnablePlayerFollowing)
        {
            var keepDistance = new CompanionBehaviourKeepDistanceState(controller, State, configuration, playerProvider);
            // Starting and stopping use different distances, so that the companion does not
            // flicker between the states. With the defaults of 15 and 3 metres, at 10 metres an
            // idle companion stays idle and a following one keeps following.
            SM.From(lookAround, (keepDistance, () => DistanceToPlayer is { } distance && distance > configuration.FollowStartDistance));
            SM.From(
                keepDistance,
                (
                    lookAround,
                    () =>
                        !controller.Leap.IsGoing
                        && !keepDistance.IsPlayerFlying
                        && DistanceToPlayer is { } distance
                        && distance < configuration.FollowStopDistance
                ),
                (attack, () => !keepDistance.IsPlayerFlying && controller.ReadyToAttack),
                (wait, () => !controller.Leap.IsGoing && !keepDistance.IsPlayerFlying && State.IsTargetFound)
            );
        }
        // ReadyToAttack turns false as soon as the state's own skill runs. Without the
        // IsUsingSkill check the companion would change to wait in mid-attack, and Exit would stop
        // the routine.
        SM.From(attack, (wait, () => !IsUsingSkill && !controller.ReadyToAttack), (lookAround, () => !State.IsTargetFound));
        // CanUseEvade rolls the dice anew at each check, so the chance adds up while the target
        // attacks: 0.3 gives 0.51 after two checks.
        SM.From(wait, (attack, () => controller.ReadyToAttack), (lookAround, () => !State.IsTargetFound), (evasion, () => CanUseEvade));
        SM.From(evasion, (wait, () => !State.IsEvading && !controller.ReadyToAttack), (attack, () => controller.ReadyToAttack));
    }

    public StateMachine SM { get; } = new();
    public CompanionBehaviourStateData State { get; } = new();
    public CompanionBehaviourConfiguration Configuration { get; }

    /// <summary>
    /// Health below 1 counts as dead, not just 0.
    /// </summary>
    public bool IsDead => _companionUnit.State.Health.CurrentValue < 1;
    /// <summary>
    /// Without a special condition CanUseEvasion alone decides, and the condition service is not
    /// asked.
    /// </summary>
    public bool CanEvade =>
        Configuration.CanUseEvasion && (Configuration.SpecialEvadeCondition is not { } condition || _conditionService.Check(condition));

    /// Whether the target is attacking and the companion can still evade.
    public bool CanUseEvade =>
        CanEvade
        && !State.IsEvading
        && _companionUnit.Body.IsGrounded
        && State.Target is { } target
        && target.HasAttribute(UnitAttributesUtility.UsingSkill)
        && State.EvasionsInARow < Configuration.MaxEvasionsInARow
        && RandomServiceProvider.GetDefault().Value < Configuration.EvasionChance;

    private bool IsUsingSkill => _companionUnit.CombatManager.ActiveSkills is { HasRunningSkill: true };

    /// Metres to the player; null without a player.
    private float? DistanceToPlayer =>
        _playerProvider is { IsUnitExist: true, Unit: { } player } ? _companionUnit.DistanceBetweenCenters(player) : null;
}
