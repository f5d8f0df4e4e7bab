namespace Korrin.Units.CoreUnit.Combat;

/// One step in sending a hit.
public interface IDamageSender
{
    void SendDamage(IUnit unit, DamageSenderArguments arguments);
}

public sealed record DamageSenderArguments(DamageObject SentDamage, IReadOnlyList<IUnit> Targets);
