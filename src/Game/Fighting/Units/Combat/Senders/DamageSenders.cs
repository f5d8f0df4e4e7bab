namespace Korrin.Units.CoreUnit.Combat;

/// Multiplies the damage by the attacker's damage stat.
public sealed class CalculationsDamageSender : IDamageSender
{
    public void SendDamage(IUnit unit, DamageSenderArguments arguments)
    {
        var multiplier = unit.Stats.GetStat(StatsUtility.BASE_DAMAGE_MULTIPLIER);
        if (multiplier != 0)
            arguments.SentDamage.Data.Damage *= multiplier;
    }
}

/// Raises the damage with the attacker's skill energy.
public sealed class FocusMultiplierDamageSender(IConfigProviderService configProvider) : IDamageSender
{
    private readonly FocusMultiplicationConfig? _config = configProvider.Get<FocusMultiplicationConfig>();

    public void SendDamage(IUnit unit, DamageSenderArguments arguments) =>
        arguments.SentDamage.Data.Damage *= _config?.GetDamageMultiplier(unit.State.SkillEnergy.CurrentValue) ?? 1;
}

/// Adds attributes to the hit that depend on the attacker's state.
public sealed class DamageAttributeModificatorSender(UnitDamageSendersConfig config) : IDamageSender
{
    public void SendDamage(IUnit unit, DamageSenderArguments arguments)
    {
        foreach (var entry in config.AttributeConfigs)
            if (entry.Condition.IsPassed(unit) && !arguments.SentDamage.HasAttribute(entry.DamageAttribute))
                arguments.SentDamage.Attributes().Add(entry.DamageAttribute);
    }
}

public sealed class DamageModificatorSender(UnitDamageSendersConfig config) : IDamageSender
{
    public void SendDamage(IUnit unit, DamageSenderArguments arguments)
    {
        foreach (var entry in config.ModificationConfigs)
        {
            if (!entry.Condition.IsPassed(unit) || !entry.DamageAttribute.IsPassed(arguments.SentDamage.Attributes()))
                continue;
            foreach (var modificator in entry.Modificators)
                modificator.Modify(unit, arguments.SentDamage);
        }
    }
}

/// Sends the hit to each target. Every target gets its own copy, so that changes for one target do not affect the next.
public sealed class HitDamageSender : IDamageSender
{
    public void SendDamage(IUnit unit, DamageSenderArguments arguments)
    {
        for (var i = 0; i < arguments.Targets.Count; i++)
            if (arguments.Targets[i].IsExist)
                arguments.Targets[i].TakeHit(arguments.Targets.Count == 1 ? arguments.SentDamage : new(arguments.SentDamage));
    }
}

public sealed class StoreLastTargetDamageSender : IDamageSender
{
    public void SendDamage(IUnit unit, DamageSenderArguments arguments)
    {
        unit.Stats.LastAttack = new(arguments.Targets);
        if (unit.IsPlayer())
            unit.Events.Fire(new PlayerSendDamageSignal(arguments.Targets));
    }
}
