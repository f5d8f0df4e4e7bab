namespace Korrin.Units.CoreUnit.Skills;

public abstract partial class AbstractActiveSkill<T>
{
    private float _equipmentDamageScale = 1;

    public DamageObject ConstructDamage(DamageObject baseDamage)
    {
        var damage = ConstructDamage(baseDamage, Unit, BreakPriority, this);
        if (!ShouldApplyEquipmentDamageScale(baseDamage))
            return damage;
        if (damage.Data.Damage > 0)
            damage.Data.Damage += StatsStorage.GetStat(StatsUtility.SKILL_DAMAGE);
        damage.Data.Damage *= _equipmentDamageScale;
        return damage;
    }

    /// Damage that a marker on the ground announces. Units on a higher or lower floor are not hit.
    protected DamageObject ConstructMarkedDamage(DamageObject baseDamage)
    {
        var damage = ConstructDamage(baseDamage);
        damage.AddAttribute(DamageAttributesUtility.OneFloor);
        return damage;
    }

    public static DamageObject ConstructDamage(DamageObject baseDamage, IUnit unit, int breakPriority, IActiveSkill? activeSkill)
    {
        var damage = new DamageObject(baseDamage);
        damage.TemporaryData.Inflictor = unit;
        damage.TemporaryData.Skill = activeSkill;
        damage.TemporaryData.Priority = breakPriority;
        return damage;
    }

    /// Sends one unit a copy of this hit.
    protected void Hit(IUnit? target, DamageObject baseDamage, params ReadOnlySpan<DamageAttribute> attributes)
    {
        if (target is not { IsExist: true })
            return;
        var damage = ConstructDamage(baseDamage);
        foreach (var attribute in attributes)
            damage.AddAttribute(attribute);
        Unit.CombatManager.SendDamage(damage, [target]);
    }

    /// Hits all units whose bodies reach into the circle, except one.
    protected void HitAround(Vector3 center, float radius, DamageObject damage, IUnit? except = null)
    {
        var units = UnitSearcher.GetTargetsInRadius(center, radius);
        if (except is not null)
            units.Remove(except);
        if (units.Count > 0)
            Unit.CombatManager.SendDamage(ConstructDamage(damage), units);
    }

    /// Hits one unit in full, even if it has meanwhile left the others, and these with a share of it.
    protected void HitAll(List<IUnit> units, DamageObject damage, IUnit? one, float othersShare)
    {
        if (one is not null)
            units.Remove(one);
        Hit(one, damage);
        if (units.Count > 0)
            Unit.CombatManager.SendDamage(ConstructShare(damage, othersShare), units);
    }

    /// The hit with a share of its damage.
    protected DamageObject ConstructShare(DamageObject baseDamage, float share)
    {
        var damage = ConstructDamage(baseDamage);
        damage.Data.Damage *= share;
        return damage;
    }

    /// Plays the gamepad or device vibration of a hit.
    protected void PlayHaptic(DamageObject damage) => new ImpactVibration(ConfigProvider).Play(damage);

    protected float GetEquippedDamageScale()
    {
        if (!Unit.IsPlayer())
            return 1;
        foreach (var scale in Data.EquipmentDamageScales)
            if (!string.IsNullOrEmpty(scale.EquipmentId) && IsEquipmentActive(scale.EquipmentId))
                return scale.DamageScale;
        return 1;
    }

    protected bool IsEquipmentActive(EquipmentId equipmentId) => Unit.Equipment?.HasEquipment(equipmentId) == true;

    /// Whether the damage still has to be scaled by the equipment. Hits that this skill has constructed are scaled already.
    protected bool ShouldApplyEquipmentDamageScale(DamageObject baseDamage) => baseDamage.TemporaryData.Skill != this;
}
