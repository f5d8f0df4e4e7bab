namespace Korrin.Units.CoreUnit.Combat;

/// One step of what an attacker makes of its hit.
public interface IDamageSender
{
    void SendDamage(IUnit unit, DamageSenderArguments arguments);
}

public sealed record DamageSenderArguments(DamageObject SentDamage, IReadOnlyList<IUnit> Targets);
