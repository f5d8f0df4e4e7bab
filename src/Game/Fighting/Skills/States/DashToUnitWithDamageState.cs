/*
 * Carries the unit to a moving target in up to three steps: an optional preparation, the dash and
 * an optional damage animation. Enter stores the payload and creates the Chase, whose position
 * steers the DashPath in each frame of Play. The hit comes from animator events, not from Play:
 * the listener sends the damage and sets _isDamageSend, which Play reads for the threat. Exit or
 * Interrupt ends the listening.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// A dash to a unit with a hit at its end. Its threat rises on the way.
public sealed class DashToUnitWithDamageState(IUnit unit) : BaseSkillState(unit), IPayloadState<DashConfig, DamageObject?, IUnit>
{
    private const float ThreatForPreparation = 0.3f;
    private const float ThreatForLerp = 0.4f;

    private readonly IUnitAnimator _animator = unit.Animator;
    private DashConfig _config = null!;
    private DamageObject? _dashDamage;
    private IUnit _target = null!;
    private Chase _chase = null!;
    private bool _isDamageSend;

    public void Enter(DashConfig config, DamageObject? dashDamage, IUnit target)
    {
        _config = config;
        _dashDamage = dashDamage;
        _target = target;
        // Created before the preparation, so the distance at which the target counts as lost is
        // measured from where it stands now.
        _chase = new(target);
        if (dashDamage is not null)
            _animator.AnimationEvent += HandleAnimationEvent;
    }

    public Routine Play()
    {
        var path = new DashPath(Unit, _config, _target.Body.Radius + Unit.Body.Radius);
        if (_config.PlayPrepare)
            yield return Wait.For(
                CoroutineExtention.StartLerp(
                    _animator.SetTrigger(_config.PrepareAnimation),
                    share => Unit.SetAttackThreatProgress(share * ThreatForPreparation)
                )
            );
        Unit.Movement.LookAtTarget(_chase.Position, ignoreState: true);

        var duration = _animator.SetTrigger(_config.JumpAnimation) * _config.DashDuration;
        yield return Wait.For(
            CoroutineExtention.StartLerp(
                duration,
                share =>
                {
                    Unit.Body.Transform.Position = path.At(share, _chase.Position);
                    // Goes on where the preparation ended: 0.3 at the start, 0.5 halfway, 0.7 at
                    // the end. Once the damage is sent it stays at 0.
                    Unit.SetAttackThreatProgress(_isDamageSend ? 0 : ThreatForPreparation + share * ThreatForLerp);
                }
            )
        );
        Unit.Body.MoveTo(path.At(1, _chase.Position));

        if (_config.PlayDamageAnimation)
            yield return Wait.For(
                Unit.StartThreatAnimation(
                    _config.DamageAnimation,
                    () => _isDamageSend,
                    baseThreat: UnitUtils.MinimalThreat + ThreatForPreparation + ThreatForLerp
                )
            );
    }

    public void Exit()
    {
        Unit.Movement.DisableRootMotion = false;
        _animator.AnimationEvent -= HandleAnimationEvent;
    }

    public void Interrupt() => Exit();

    private void HandleAnimationEvent(string eventName)
    {
        if (eventName != AnimatorEventsConfig.CHECK_FOR_HIT || _dashDamage is null)
            return;
        _isDamageSend = true;
        if (_target.IsExist)
            _target.Movement.StopMove();
        var units = Unit.CombatManager.GetPotentialTargets(_dashDamage, Unit.Body.Position);
        // Several units in range are all hit. With one or none found, the target itself is hit,
        // even if the search missed it. A lost target gets no such guarantee: only the units found
        // are hit, perhaps none.
        Unit.CombatManager.SendDamage(_dashDamage, units.Count > 1 || _chase.IsLost ? units : [_target]);
        Unit.State.ResetThreat();
    }
}
