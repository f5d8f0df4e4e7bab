/*
 * Handles the moment a falling unit reaches the ground. HitGround marks it as laying, stops it,
 * and a frame later plays the impact animation and checks for a deadly fall. Then it either waits
 * and completes, which starts a StandUpReaction with the same animation index, or interrupts
 * itself and deals GroundHitDamage. OnEnd also finishes the layer change that FallDownReaction may
 * have left open.
 */
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Combat;

public sealed class GroundHitReactionData : UnitReactionData
{
    public GroundHitReactionData() { }

    public GroundHitReactionData(DamageObject groundHitDamage) => GroundHitDamage = groundHitDamage;

    public AnimatorTriggerInfo KnockDownAnimation { get; init; } = new();

    /// The hit that comes instead of letting the unit get up.
    public DamageObject? GroundHitDamage { get; init; }
}

/// The impact on the ground. An enemy dies after a long fall; otherwise the unit lies there for a moment.
public sealed class GroundHitReaction(IUnit unit) : UnitReaction<GroundHitReactionData>(unit)
{
    private const string KnockdownEndKey = "KnockDown_End";
    private const float ShakeOfPlayer = 0.3f;

    /// The height of a fatal fall, as a multiple of the unit's own height.
    private const float DeadlyFall = 5;
    private static readonly UnitAttribute[] DyingAttributes = [Dying, Dead, TakingDamage];

    public override bool HasDeathValidator => true;

    /// <summary>
    /// The reaction's own index counts only if its parameter is the knockdown end and the value is
    /// 0 or more; a value of -1 falls back to the index of the last hit.
    /// </summary>
    private int AnimationIndex =>
        Data.KnockDownAnimation is { ParameterName: KnockdownEndKey, ParameterValue: >= 0 and var own }
            ? own
            : LastHit.KnockDownAnimationIndex;

    protected override void Start()
    {
        if (LastHit.Damage is null && Unit.IsPlayer())
            Interrupt();
        else
            Run(HitGround());
    }

    protected override void OnComplete()
    {
        Unit.Animator.Driver.ResetTrigger(KnockdownEndKey);
        Unit.CombatManager.StartReactions([new StandUpReactionData(AnimationIndex)]);
    }

    protected override void OnEnd()
    {
        // A unit that is dying, dead or taking damage keeps Laying.
        if (!Attributes.HasAny(DyingAttributes))
            Attributes.TryRemove(Laying);
        if (!Attributes.Has(RestoreUnitLayerOnGroundHit))
            return;
        Attributes.TryRemove(RestoreUnitLayerOnGroundHit);
        Unit.RestoreLayer();
    }

    private Routine HitGround()
    {
        Attributes.TryApply(Laying);
        Unit.Animator.Driver.ResetTrigger(KnockdownEndKey);
        Unit.Movement.StopMove();
        Unit.Body.Velocity = Vector3.Zero;
        Unit.Animator.Effects.ShowDustEffectLand();
        if (Unit.IsPlayer())
            Unit.Animator.Camera.CamShake(ShakeOfPlayer);
        yield return Wait.Frame;
        if (!Unit.IsExist)
            yield break;

        var duration = Unit.Animator.SetTrigger(KnockdownEndKey, AnimationIndex);
        if (IsDeadlyFall())
            Unit.DeathHandler.ForceDeath();
        if (Data.GroundHitDamage is not { } damage)
        {
            // The unit lies for the animation plus its stat: 1.2 s and 0.5 s make 1.7 s.
            yield return Wait.Seconds(duration + Unit.Stats.GetStat(StatsUtility.GROUND_HIT_DURATION));
            Complete();
            yield break;
        }
        // Ends this reaction before the hit lands, so the hit does not meet a reaction that is
        // still running.
        Interrupt();
        Unit.TakeHit(new(damage));
    }

    /// <summary>
    /// For an enemy 1.8 m tall, a drop of 9 m or more from where the fall began is fatal.
    /// </summary>
    private bool IsDeadlyFall() =>
        Unit.Team == UnitTeam.Enemy
        && !Attributes.Has(IgnoreFallDamage)
        && Unit.Body.StartFallingPosition.Y - Unit.Body.Position.Y >= DeadlyFall * Unit.Body.Height;
}
