namespace Korrin.Units.CoreUnit.Combat;

/// What an attacker makes of its hits, step by step.
public sealed class UnitDamageSendersConfig : Asset
{
    public IReadOnlyList<DamageSenderSelector> Senders { get; init; } = [];
    public IReadOnlyList<UnitToDamageAttributeConfig> AttributeConfigs { get; init; } = [];
    public IReadOnlyList<ModificationConfig> ModificationConfigs { get; init; } = [];
}

/// A sender by the name of its class.
public sealed record DamageSenderSelector
{
    public string SenderName { get; init; } = "";
}

/// Hits of attackers in this state get this attribute.
public sealed record UnitToDamageAttributeConfig
{
    public required IUnitCondition Condition { get; init; }
    public DamageAttribute DamageAttribute { get; init; } = new("");
}

/// Such hits of such attackers are changed.
public sealed record ModificationConfig
{
    public required IUnitCondition Condition { get; init; }
    public required IDamageAttributeCondition DamageAttribute { get; init; }
    public IReadOnlyList<AbstractDamageModificator> Modificators { get; init; } = [];
}
