/*
 * Slides a unit backwards with a short push. Start stops the unit and runs SlideBack, which turns
 * it to the attacker, waits for a frame and a fixed step, and then pushes for about a tenth of a
 * second with the strength from Force.
 */
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Combat;

public sealed class KnockbackReactionData : UnitReactionData
{
    /// Metres a second.
    public float KnockbackForce { get; init; } = 12;
}

/// Pushes the unit away from the attacker without knocking it down. Ends at once if nobody has hit the unit. `KnockBackReactionHandler`
/// (with a capital B) decides which hits start this reaction.
public sealed class KnockbackReaction(IUnit unit) : UnitReaction<KnockbackReactionData>(unit)
{
    private const float ApplyForceDuration = 0.1f;
    private const float FlyingForceMultiplier = 2;
    private static readonly UnitAttribute[] FlyingAttributes = [InAir, FlyingUp, LaunchingUp];

    protected override void Start()
    {
        if (LastHit.Damage is null)
        {
            Interrupt();
            return;
        }
        Unit.StopAndLetPass();
        Attributes.TryApply(TakingDamage);
        Run(SlideBack(LastHit.Inflictor));
    }

    protected override void OnEnd()
    {
        Unit.RestoreLayerUnless(Dying);
        Attributes.TryRemove(TakingDamage);
    }

    private Routine SlideBack(IUnit? attacker)
    {
        // The push goes against the unit's own forward direction, so only this turn makes it lead
        // away from the attacker.
        if (attacker is { IsExist: true } && !Attributes.Has(IgnoreFacing))
            Unit.Face(attacker);
        yield return Wait.Frame;
        if (!Unit.IsExist)
            yield break;
        Unit.StraightenSkin();
        Unit.Body.Gravity = true;
        yield return Wait.FixedStep;
        for (var applied = 0f; applied < ApplyForceDuration && Unit.IsExist; )
        {
            // Time is added before the push, so frames of 0.04 s give three pushes.
            applied += Clock.Delta;
            Unit.Body.Push(Unit.Body.Forward.Flat * -Force());
            yield return Wait.Frame;
        }
        if (Unit.IsExist)
            Complete();
    }

    /// <summary>
    /// A force of 12 becomes 24 in flight, and a resistance of 0.25 leaves 18 of that.
    /// </summary>
    private float Force() =>
        Data.KnockbackForce
        * (Attributes.HasAny(FlyingAttributes) ? FlyingForceMultiplier : 1)
        * (1 - Unit.Stats.GetStat(StatsUtility.KNOCKBACK_RESISTANCE_FACTOR));
}
