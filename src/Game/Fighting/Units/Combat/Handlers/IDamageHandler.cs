namespace Korrin.Units.CoreUnit.Combat;

/// One step in handling a hit on a unit.
public interface IDamageHandler
{
    /// Whether the handler applies to this hit.
    bool CanHandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args);

    /// Handles the hit. Returns false to skip all further handlers.
    bool HandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args);
}

/// Values that the handlers of one hit pass on to each other.
public sealed class DamageHandlerArguments
{
    /// Whether the victim's present action is interrupted.
    public bool InterruptAttack { get; set; }
}

/// A handler that applies to every hit and continues with the next handler, unless overridden.
public abstract class AbstractDamageHandler : IDamageHandler
{
    public virtual bool CanHandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args) => true;

    public abstract bool HandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args);
}
