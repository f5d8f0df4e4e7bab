namespace Korrin.Units.CoreUnit.Combat;

/// One step of what a hit does to its victim.
public interface IDamageHandler
{
    /// Whether it has a say in this hit.
    bool CanHandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args);

    /// Acts on the hit. False: no other step follows.
    bool HandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args);
}

/// What the steps of one hit tell each other.
public sealed class DamageHandlerArguments
{
    /// Whether the victim is torn out of what it does.
    public bool InterruptAttack { get; set; }
}

/// A step that acts on every hit and lets the next one act, unless it says otherwise.
public abstract class AbstractDamageHandler : IDamageHandler
{
    public virtual bool CanHandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args) => true;

    public abstract bool HandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args);
}
