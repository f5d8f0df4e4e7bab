/*
 * Strikes a unit with the same damage at fixed intervals while the skill is active. The damage is
 * worked out at creation; activation notes the inflictor, attaches the effect and holds the
 * attributes, and OnTick sends the hits through the unit's combat manager. Disabling returns the
 * effect and releases the attributes held in this skill's name.
 */
namespace Korrin.Units.CoreUnit.Skills;

public sealed class PeriodicDamagePassiveSkillModel : PassiveSkillModel
{
    public IReadOnlyList<UnitAttribute> AppliedAttributes { get; init; } = [];
    public DamageObject TickDamage { get; init; } = new();

    /// Hits a second.
    public float TickRate { get; init; } = 1;
    public EffectId? EffectId { get; init; }
    public HumanBone EffectParentBone { get; init; }

    public override IPassiveSkill CreateSkill(IUnit unit, Container container) =>
        new PeriodicDamagePassiveSkill(this, unit, container.Get<EffectsPoolsManger>());
}

/// Damages the unit at intervals: burning, bleeding or freezing.
public sealed class PeriodicDamagePassiveSkill(PeriodicDamagePassiveSkillModel model, IUnit unit, EffectsPoolsManger effectsPoolsManger)
    : AbstractPassiveSkill<PeriodicDamagePassiveSkillModel>(model, unit)
{
    /// <summary>
    /// Fixed at creation, so later changes of the resistance have no influence. A resistance of
    /// 0.25 turns 20 damage into 15, and one above 1 gives 0 instead of a negative hit.
    /// </summary>
    private readonly float _damage = MathF.Max(
        0,
        model.TickDamage.Data.Damage * (1 - unit.Stats.GetStaticStat(StatsUtility.BURNING_RESISTANCE_FACTOR))
    );
    private EffectPoolableElement? _effect;
    private IUnit? _inflictor;
    private float _tickTimer;

    protected override void EnableOnUnit()
    {
        // Read once here, so that later hits by others do not change who is credited with the
        // damage.
        _inflictor = Unit.Stats.LastHit.Inflictor;
        _effect = effectsPoolsManger.RetrieveElement<EffectPoolableElement, Transform>(
            Model.EffectId,
            Unit.Animator.Bones.GetBone(Model.EffectParentBone),
            static (effect, bone) =>
            {
                effect.Lifetime = -1;
                effect.Transform.AttachTo(bone, Place.Origin);
            }
        );
        Unit.State.Attributes.Hold(this, Model.AppliedAttributes);
    }

    protected override void DisableOnUnit()
    {
        _effect?.ReturnElement();
        _effect = null;
        Unit.State.Attributes.Release(this);
    }

    protected override void OnTick(float step)
    {
        _tickTimer += step;
        // A rate of 0 or less means no hits and also keeps the division from running. A rate of 2
        // gives a hit every 0.5 seconds.
        if (Model.TickRate <= 0 || _tickTimer < 1 / Model.TickRate)
            return;
        // Taking off one interval keeps the remainder: at a rate of 1, a timer of 1.02 goes on
        // from 0.02. A call deals at most one hit, so a long step is made up for in the next
        // calls.
        _tickTimer -= 1 / Model.TickRate;
        var hit = new DamageObject(Model.TickDamage);
        hit.Data.Damage = _damage;
        hit.TemporaryData.Inflictor = _inflictor;
        Unit.CombatManager.TakeHit(hit);
    }
}
