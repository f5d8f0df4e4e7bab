/*
 * Keeps a unit burning: it holds the burning attributes, shows a flame effect and deals damage in
 * regular ticks. Start needs a last hit with damage and hands that hit's data to the Burn routine,
 * which builds a new hit through Tick for each step and completes when the duration is used up.
 * OnEnd takes back the attributes and the effect.
 */
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units.CoreUnit.Combat;

public sealed class BurningReactionData : UnitReactionData
{
    public float BurningDamagePerSecond { get; init; }

    /// Seconds.
    public float BurningDuration { get; init; }

    /// Hits a second.
    public float BurningDamageRate { get; init; } = 1;

    /// How the fire sits on the body; none: around its middle.
    public EffectPreset? Flames { get; init; }
}

/// Sets the unit on fire.
public sealed class BurningReaction(IUnit unit, EffectsPoolsManger effectsPoolsManger) : UnitReaction<BurningReactionData>(unit)
{
    private static readonly UnitAttribute[] BurningAttributes = [TakingDamage, Burning];
    private static readonly EffectId Fire = new("Burning");
    private static readonly NameId PatFlames = "Burning";

    private EffectPoolableElement? _burningEffect;

    public override bool LeavesFree => true;

    protected override void Start()
    {
        if (LastHit.Damage is not { } hit)
        {
            Interrupt();
            return;
        }
        Attributes.TryApply(BurningAttributes);
        // The source is taken once here, so a later hit on the unit does not change whom the ticks
        // are credited to.
        Run(Burn(hit.TemporaryData));
    }

    protected override void OnEnd()
    {
        Attributes.TryRemove(BurningAttributes);
        _burningEffect?.ReturnElement();
        _burningEffect = null;
    }

    private Routine Burn(DamageTemporaryData source)
    {
        _burningEffect = Data.Flames is { } flames
            ? Unit.Animator.Effects.CreateAndPlayEffect(flames)
            : effectsPoolsManger.Attach(Fire, Unit);
        // At a rate of 2 a tick lasts 0.5 s, and 10 damage per second becomes hits of 5.
        var tick = 1 / Data.BurningDamageRate;
        // Counts whole ticks, not measured time: at one hit a second, a duration of 2.5 gives
        // three hits.
        for (var elapsed = 0f; elapsed < Data.BurningDuration; )
        {
            if (Unit.CombatManager.ActiveSkills is not { HasRunningSkill: true })
                Unit.Animator.Driver.SetTrigger(PatFlames);
            yield return Wait.Seconds(tick);
            if (!Unit.IsExist)
                yield break;
            elapsed += tick;
            Unit.CombatManager.TakeHit(Tick(Data.BurningDamagePerSecond * tick, source));
        }
        Complete();
    }

    /// Creates one hit of the fire. Each one is a new object, because armour changes the hits that it handles.
    private static DamageObject Tick(float damage, DamageTemporaryData source)
    {
        var hit = new DamageObject
        {
            Data = new() { Damage = damage, Attributes = [DamageAttributesUtility.DontTriggerHitReaction] },
        };
        hit.TemporaryData.Inflictor = source.Inflictor;
        hit.TemporaryData.Priority = source.Priority;
        return hit;
    }
}
