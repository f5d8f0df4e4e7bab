namespace Korrin.Units.CoreUnit.Combat;

/// One step of what a hit does to its victim.
public interface IDamageHandler
{
    /// Whether it has a say in this hit.
    bool CanHandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args);

    /// False: nothing follows.
    bool HandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args);
}

/// What the steps of one hit tell each other.
public sealed class DamageHandlerArguments
{
    /// The victim is torn out of what it does.
    public bool InterruptAttack { get; set; }
}

/// Acts on every hit and lets the next one act, unless it says otherwise.
public abstract class AbstractDamageHandler : IDamageHandler
{
    public virtual bool CanHandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args) => true;

    public abstract bool HandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args);
}
