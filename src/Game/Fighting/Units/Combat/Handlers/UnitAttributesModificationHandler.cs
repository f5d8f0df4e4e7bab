/*
 * Applies one configured list of attributes to the victim and then removes another.
 */
namespace Korrin.Units.CoreUnit.Combat;

public sealed class UnitAttributesModificationHandlerBuilder : DamageHandlerBuilder<UnitAttributesModificationHandler>
{
    public string? OwnName { get; init; }
    public IReadOnlyList<UnitAttribute> AddAttributes { get; init; } = [];
    public IReadOnlyList<UnitAttribute> RemoveAttributes { get; init; } = [];

    /// <summary>
    /// Builders with a null or empty OwnName share the default name.
    /// </summary>
    public override string Name => string.IsNullOrEmpty(OwnName) ? "UnitAttributesModificator" : OwnName;
}

/// Changes the victim's attributes with every hit.
public sealed class UnitAttributesModificationHandler(UnitAttributesModificationHandlerBuilder settings) : AbstractDamageHandler
{
    public override bool HandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args)
    {
        unit.State.Attributes.TryApply(settings.AddAttributes);
        // Removal comes second, so it has the last word on an attribute that is in both lists.
        unit.State.Attributes.TryRemove(settings.RemoveAttributes);
        return true;
    }
}
