/*
 * Builds the handlers from configuration and runs each hit through them until one returns false.
 */
namespace Korrin.Units.CoreUnit.Combat;

public interface IDamageHandlerService
{
    void HandleDamage(IUnit attackedUnit, DamageObject damageObject);
}

/// Passes every hit through the configured handlers, in order.
public sealed class DamageHandlerService(IConfigProviderService configProviderService, Container container)
    : INeedInitialize,
        IDamageHandlerService
{
    private IDamageHandler[] _damageHandlers = [];

    /// <summary>
    /// Until this has run, or if the config is missing, the array is empty and hits do nothing.
    /// </summary>
    public void Initialize() =>
        _damageHandlers = [
            .. configProviderService.Get<UnitDamageHandlersConfig>()?.Handlers.Select(builder => builder.Build(container)) ?? [],
        ];

    public void HandleDamage(IUnit attackedUnit, DamageObject damageObject)
    {
        // New for each hit, whereas the handlers are shared by all units.
        var args = new DamageHandlerArguments();
        foreach (var handler in _damageHandlers)
        {
            // Checked before each handler, because an earlier one may have removed or deactivated
            // the unit.
            if (attackedUnit is not { IsExist: true, IsActive: true })
                return;
            if (handler.CanHandleDamage(attackedUnit, damageObject, args) && !handler.HandleDamage(attackedUnit, damageObject, args))
                return;
        }
    }
}
