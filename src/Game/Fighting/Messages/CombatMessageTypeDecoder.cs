namespace Korrin.Session;

/// Chooses the message type of a hit by its attributes and the state of the hit unit. The first match counts.
public sealed record CombatMessageTypeDecoder
{
    public IReadOnlyList<CombatMessageTypeCondition> Decoders { get; init; } = [];

    public CombatMessageType GetMessageType(IReadOnlyList<DamageAttribute> damageAttributes, IUnit unit)
    {
        foreach (var decoder in Decoders)
            if (decoder.Condition.CanRun(unit, damageAttributes))
                return decoder.MessageType;
        return CombatMessageType.Damage;
    }
}

public sealed record CombatMessageTypeCondition
{
    public CombatMessageType MessageType { get; init; }
    public required CounterReactionLaunchCondition Condition { get; init; }
}
