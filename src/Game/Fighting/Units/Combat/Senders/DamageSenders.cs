namespace Korrin.Units.CoreUnit.Combat;

/// Makes the hit as hard as the attacker is strong.
public sealed class CalculationsDamageSender : IDamageSender
{
    public void SendDamage(IUnit unit, DamageSenderArguments arguments)
    {
        var multiplier = unit.Stats.GetStat(StatsUtility.BASE_DAMAGE_MULTIPLIER);
        if (multiplier != 0)
            arguments.SentDamage.Data.Damage *= multiplier;
    }
}

/// Makes the hit harder, the more energy the attacker has.
public sealed class FocusMultiplierDamageSender(IConfigProviderService configProvider) : IDamageSender
{
    private readonly FocusMultiplicationConfig? _config = configProvider.Get<FocusMultiplicationConfig>();

    public void SendDamage(IUnit unit, DamageSenderArguments arguments) =>
        arguments.SentDamage.Data.Damage *= _config?.GetDamageMultiplier(unit.State.SkillEnergy.CurrentValue) ?? 1;
}

/// Marks hits by the state of the attacker.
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

/// Lands the hit on one after the other. What one makes of it is nothing to the next.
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
