/*
 * Marks the unit as stunned, stops it and shows an effect above its head until the timer set in
 * Start completes the reaction. The base class calls OnEnd on completion and on interruption, so
 * both ways lift the stun and hand back the effect.
 */
namespace Korrin.Units.CoreUnit.Combat;

public sealed class StunnReactionData : UnitReactionData
{
    public StunnReactionData() { }

    public StunnReactionData(float recoveryDuration, AnimatorTriggerInfo stunnAnimation, bool canNegateStunResistance)
    {
        RecoveryDuration = recoveryDuration;
        StunnAnimation = stunnAnimation;
        CanNegateStunResistance = canNegateStunResistance;
    }

    /// Seconds before the unit's resistance is applied.
    public float RecoveryDuration { get; set; }
    public bool CanNegateStunResistance { get; init; }
    public AnimatorTriggerInfo StunnAnimation { get; init; } = new();

    /// A copy belongs to a hit, and hits cannot ignore the resistance to stuns. Only skills that stun directly can.
    public override UnitReactionData Clone() =>
        new StunnReactionData(RecoveryDuration, StunnAnimation, false) { TemporaryAttributes = TemporaryAttributes };
}

/// Stuns the unit.
public sealed class StunnReaction(IUnit unit, EffectsPoolsManger effectsPoolsManger) : UnitReaction<StunnReactionData>(unit)
{
    private const float AboveHead = 1.1f;
    private static readonly EffectId Stars = new("Stun");

    /// <summary>
    /// Null while no stun runs, or when the unit has no skin to carry the effect.
    /// </summary>
    private EffectPoolableElement? _stars;

    protected override void Start()
    {
        Attributes.TryApply(UnitAttributesUtility.Stunned);
        Unit.Movement.StopMove();
        var resistance = Data.CanNegateStunResistance ? 0 : Unit.Stats.GetStat(StatsUtility.STUN_RESISTANCE_FACTOR);
        // With a recovery of 2 seconds and a resistance of 0.25, the stun lasts 1.5 seconds. Data
        // that negates the resistance makes it count as 0, which gives the full 2.
        CompleteAfter(Data.RecoveryDuration * (1 - resistance));
        _stars = effectsPoolsManger.Attach(Stars, Unit, AboveHead);
        if (Data.StunnAnimation.ParameterName != "")
            Unit.Animator.SetTrigger(Data.StunnAnimation);
    }

    protected override void OnEnd()
    {
        Attributes.TryRemove(UnitAttributesUtility.Stunned);
        _stars?.ReturnElement();
        _stars = null;
    }
}
