namespace Korrin.Session;

/// What a hit counts as, by its attributes and the state of who is hit. The first that fits.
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
