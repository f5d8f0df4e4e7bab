/*
 * Launches a unit up and backwards and follows it to the top of its flight. FlyUp turns it to the
 * attacker, pushes it with LaunchVelocity, and then lets gravity slow it until it starts to sink.
 * Completion starts a FallDownReaction for the way down, while OnEnd removes the flight and damage
 * attributes.
 */
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Combat;

public sealed class KnockdownReactionData : UnitReactionData
{
    /// Metres a second that are added to the speeds in the unit's stats.
    public float AdditionalUpForce { get; init; }
    public float AdditionalForwardForce { get; init; }
}

/// Throws the unit up and back. After the highest point it falls.
public sealed class KnockdownReaction(IUnit unit) : UnitReaction<KnockdownReactionData>(unit)
{
    /// Seconds of the push.
    private const float ApplyForceDuration = 0.1f;

    /// The greatest number of seconds, while the unit is still on the ground.
    private const float LongestPush = 0.5f;
    private static readonly UnitAttribute[] DownAttributes = [Laying, StandingUp, FlyingUp];
    private static readonly UnitAttribute[] ThrownAttributes = [TakingDamage, ThrownOff];

    public override bool HasDeathValidator => true;

    /// <summary>
    /// Stats of 4 forward and 6 up with additions of 1 and 2 give 5 m/s backwards and 8 m/s
    /// upwards.
    /// </summary>
    private Vector3 LaunchVelocity =>
        Unit.Body.Forward.Flat * -(Unit.Stats.GetStaticStat(StaticStatsUtility.KNOCK_DOWN_FORWARD_FORCE) + Data.AdditionalForwardForce)
        + Vector3.Up * (Unit.Stats.GetStaticStat(StaticStatsUtility.KNOCK_DOWN_UP_FORCE) + Data.AdditionalUpForce);

    protected override void Start()
    {
        // A unit that already lies, stands up or flies up is not thrown again.
        if (LastHit.Damage is null || Attributes.HasAny(DownAttributes))
        {
            Interrupt();
            return;
        }
        Unit.StopAndLetPass();
        Attributes.TryApply(ThrownAttributes);
        Run(FlyUp(LastHit.Inflictor));
    }

    protected override void OnComplete() => Unit.CombatManager.StartReactions([new FallDownReactionData()]);

    protected override void OnEnd()
    {
        Unit.RestoreLayerUnless(Dying);
        Attributes.TryRemove(FlyingUp);
        Attributes.TryRemove(ThrownAttributes);
    }

    private Routine FlyUp(IUnit? attacker)
    {
        if (attacker is { IsExist: true })
            Unit.Face(attacker);
        yield return Wait.Frame;
        if (!Unit.IsExist)
            yield break;
        Unit.StraightenSkin();
        Unit.Body.Gravity = true;
        Unit.Animator.SetTrigger("KnockDown_Up", LastHit.KnockDownAnimationIndex);
        yield return Wait.FixedStep;
        // The limit is checked anew each frame. A unit off the ground after 0.06 s is pushed until
        // 0.1 s; one that lifts off at 0.3 s gets no further push; one that stays grounded is
        // pushed until 0.5 s.
        for (var applied = 0f; Unit.IsExist && applied < (Unit.Body.IsGrounded ? LongestPush : ApplyForceDuration); )
        {
            applied += Clock.Delta;
            Unit.Body.Push(LaunchVelocity);
            yield return Wait.Frame;
        }
        Attributes.TryApply(FlyingUp);
        // Gravity runs beside the loop below and brings the upward speed under 0, which is what
        // ends that loop.
        Unit.ApplyGravityUntilAsync(() => Unit.IsExist && Status == SkillStatus.Running).Forget();
        while (Unit.IsExist && Unit.Body.Velocity.Y >= 0)
        {
            Unit.Body.ApplyVelocity(Clock.Delta);
            yield return Wait.Frame;
        }
        if (Unit.IsExist)
            Complete();
    }
}
