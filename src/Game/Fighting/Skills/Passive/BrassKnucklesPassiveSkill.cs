/*
 * Ties charges to attributes held on the unit and to the equipment it wears. Sent damage with the
 * base attack attribute takes a charge, and the last one releases the attributes and removes the
 * items. The base class refills all charges after the cooldown, which holds the attributes again.
 * Changes of attributes then decide whether the items are worn.
 */
using static Korrin.Units.CoreUnit.StatsUtility;

namespace Korrin.Units.CoreUnit.Skills;

public sealed class BrassKnucklesPassiveSkillModel : ChargesPassiveSkillModel
{
    /// The attribute of the hits that cost a charge.
    public required DamageAttribute BaseAttackAttribute { get; init; }
    public float BaseAttackBoost { get; init; } = 80;

    /// Worn in a fight while there is a charge.
    public IReadOnlyList<EquipmentId> BrassKnuckleEquipments { get; init; } = [];

    public override IPassiveSkill CreateSkill(IUnit unit, Container container) => new BrassKnucklesPassiveSkill(this, unit);
}

/// Makes the next blows stronger until the charges are used up.
public sealed class BrassKnucklesPassiveSkill(BrassKnucklesPassiveSkillModel model, IUnit unit)
    : AbstractChargesPassiveSkill<BrassKnucklesPassiveSkillModel>(model, unit)
{
    /// <summary>
    /// Stays on the stats from enabling to disabling; only the held attributes follow the charges.
    /// </summary>
    private readonly StatChanges _boost = new([new(GADGET_BRASS_KNUCKLES_DAMAGE_INCREASE, model.BaseAttackBoost, StatOperation.Plus)]);

    public override int MaxCharges => base.MaxCharges + (int)Unit.Stats.GetStat(GADGET_BRASS_KNUCKLES_MAX_CHARGES);
    public override float ChargeCooldown => base.ChargeCooldown - Unit.Stats.GetStat(GADGET_BRASS_KNUCKLES_COOLDOWN_DECREASE);

    private bool HasBannedTechnique => Unit.Stats.GetStat(GADGET_BRASS_KNUCKLES_BANNED_TECHNIQUE) > 0;

    protected override void EnableOnUnit()
    {
        // Subscribed before the charges are filled, so that the attributes held there can already
        // reach ShowKnuckles.
        Unit.Stats.StatsChanged += FillAgain;
        Unit.CombatManager.OnDamageSend += SpendCharge;
        Unit.State.Attributes.OnAttributesChanged += ShowKnuckles;
        _boost.ApplyTo(Unit.Stats);
        SetFullCharges();
    }

    protected override void DisableOnUnit()
    {
        // Stops the refill, which would otherwise hold the attributes again on a unit whose skill
        // is off.
        base.DisableOnUnit();
        Unit.Stats.StatsChanged -= FillAgain;
        Unit.CombatManager.OnDamageSend -= SpendCharge;
        Unit.State.Attributes.OnAttributesChanged -= ShowKnuckles;
        _boost.TakeFrom(Unit.Stats);
        TakeOff();
    }

    protected override void SetFullCharges()
    {
        base.SetFullCharges();
        Unit.State.Attributes.Hold(this, UnitAttributesUtility.BrassKnuckles);
        if (HasBannedTechnique)
            Unit.State.Attributes.Hold(this, UnitAttributesUtility.BannedTechnique);
    }

    protected override void ChargesTaken()
    {
        // With 3 charges the first two blows only lower the count, and the third takes the
        // knuckles off. Going on with 0 saved charges does so too.
        if (CurrentCharges < 1)
            TakeOff();
    }

    private void SpendCharge(DamageObject damage)
    {
        if (damage.HasAttribute(Model.BaseAttackAttribute))
            TakeCharge();
    }

    private void TakeOff()
    {
        Unit.State.Attributes.Release(this);
        foreach (var item in Model.BrassKnuckleEquipments)
            Unit.Equipment?.Remove(item);
    }

    private void ShowKnuckles()
    {
        // Outside a fight the items come off although the attributes and charges remain, so the
        // next change of attributes in a fight can put them on again.
        foreach (var item in Model.BrassKnuckleEquipments)
            if (!Unit.State.InBattle.CurrentValue)
                Unit.Equipment?.Remove(item);
            else if (Unit.HasAttribute(UnitAttributesUtility.BrassKnuckles))
                Unit.Equipment?.Equip(item);
    }

    private void FillAgain(string[] changed)
    {
        // A raised maximum counts as room: at 3 of 3 charges, a new maximum of 4 refills at once.
        // A change of the banned technique refills even when full, because SetFullCharges is what
        // holds its attribute.
        var hasRoom =
            CurrentCharges < MaxCharges
            && (changed.Contains(GADGET_BRASS_KNUCKLES_MAX_CHARGES) || changed.Contains(GADGET_BRASS_KNUCKLES_COOLDOWN_DECREASE));
        if (hasRoom || changed.Contains(GADGET_BRASS_KNUCKLES_BANNED_TECHNIQUE))
            SetFullCharges();
    }
}
