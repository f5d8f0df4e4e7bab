/*
 * Runs a drone as a state machine: search for a target, aim the laser, then alternate between
 * moving and shooting. OnSummoned builds the shared FireflyDroneState and the states, so it must
 * run before Tick, which just drives the machine. A lost target leads back to the search, and a
 * skill of the owner can call for a rocket, after which the drone moves again.
 */
namespace Korrin.Units;

/// A drone beside the hero during a fight: it chooses an enemy, aims at it with a laser and shoots. It stays until it is removed.
public sealed class FireflyDrone : Summon<FireflyDroneModel>
{
    private readonly StateMachine _stateMachine = new();
    private FireflyDroneState _state = null!;

    public required Walker Walker { get; init; }

    /// The visible parts, above the object that moves along the ground.
    public required Transform Head { get; init; }
    public required Transform Gun { get; init; }
    public required Ribbon Laser { get; init; }

    public override bool IsNeedDestroy => false;

    /// <summary>
    /// Health below 1 counts as dead, so a target with 0.5 left is given up.
    /// </summary>
    private bool HasTarget => _state.Target is { IsExist: true, Health.CurrentHp: >= 1 };
    private bool IsReloaded => Clock.Now > _state.LastShotTime + Model.ReloadTime;
    private bool IsInsideAttackRange => _state.Target is { } target && DistanceSquared(target) < Model.AttackRange * Model.AttackRange;

    public override void Tick(float deltaTime) => _stateMachine.OnUpdate();

    public void PlaySpawnEffect() => ShowEffect(Model.SpawnEffectId, Head.Position + Model.SpawnEffectOffset);

    protected override void OnSummoned()
    {
        _state = new(this, Owner, Model);
        var search = new FireflyDroneSearchTargetState(_state);
        var laser = new FireflyDroneShootLaserState(_state, Laser);
        var move = new FireflyDroneMoveToTargetState(_state, Walker);
        var shoot = new FireflyDroneShootState(_state);
        var rocket = new FireflyDroneRocketShootState(_state);
        _stateMachine.Always((search, () => !HasTarget), (rocket, () => _state.NeedToShootRocket));
        _stateMachine.From(search, (laser, () => HasTarget));
        // The condition holds at once because the laser runs in its own coroutine and needs no
        // more time in this state.
        _stateMachine.From(laser, (move, static () => true));
        _stateMachine.From(move, (shoot, () => IsInsideAttackRange && IsReloaded));
        _stateMachine.From(shoot, (move, static () => true));
        _stateMachine.From(rocket, (move, static () => true));

        Walker.Warp(Transform.Position);
        PlaySpawnEffect();
        _stateMachine.SetState(search);
        Owner.Events.Subscribe<ActiveSkillLaunchedSignal>(OnSkillLaunch);
    }

    protected override void OnEnding()
    {
        Owner.Events.Unsubscribe<ActiveSkillLaunchedSignal>(OnSkillLaunch);
        // Takes the mark off the target so that other drones no longer avoid it, and ends the
        // laser's loop, which needs a target.
        _state.Aim(null);
        PlaySpawnEffect();
    }

    private void OnSkillLaunch(ActiveSkillLaunchedSignal signal)
    {
        // A launch during the reload is not kept for later: after a rocket at 10 seconds with a
        // reload of 6, a launch at 15 leaves the request false.
        if (Model.IsRocketShotAvailable)
            _state.NeedToShootRocket =
                signal.Skill.Family == Model.LaunchRocketSkillFamily
                && signal.LaunchStatus is SkillLaunchStatus.Success or SkillLaunchStatus.Update
                && Clock.Now > _state.LastRocketShotTime + Model.RocketReloadTime;
    }
}
