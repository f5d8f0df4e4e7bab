namespace Korrin.Units.CoreUnit.Combat;

/// The steps in sending a hit, in order.
public sealed class UnitDamageSendersConfig : Asset
{
    public IReadOnlyList<DamageSenderSelector> Senders { get; init; } = [];
    public IReadOnlyList<UnitToDamageAttributeConfig> AttributeConfigs { get; init; } = [];
    public IReadOnlyList<ModificationConfig> ModificationConfigs { get; init; } = [];
}

/// Refers to a sender by the name of its class.
public sealed record DamageSenderSelector
{
    public string SenderName { get; init; } = "";
}

/// Adds the attribute to hits of attackers that pass the condition.
public sealed record UnitToDamageAttributeConfig
{
    public required IUnitCondition Condition { get; init; }
    public DamageAttribute DamageAttribute { get; init; } = new("");
}

/// Changes hits with this attribute from attackers that pass the condition.
public sealed record ModificationConfig
{
    public required IUnitCondition Condition { get; init; }
    public required IDamageAttributeCondition DamageAttribute { get; init; }
    public IReadOnlyList<AbstractDamageModificator> Modificators { get; init; } = [];
}
