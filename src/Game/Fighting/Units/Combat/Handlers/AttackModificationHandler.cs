/*
 * Applies a configured list of changes to hits on protected victims. The builder turns the
 * settings into modificators once, and the handler runs them on each hit that passes its
 * conditions. They edit the DamageObject itself, so only handlers further down the list see the
 * changed hit.
 */
using Newtonsoft.Json;

namespace Korrin.Units.CoreUnit.Combat;

public sealed class AttackModificationHandlerBuilder : AbstractDamageHandlerBuilder
{
    public string? HandlerName { get; init; }

    /// The condition for victims that are protected.
    public required IUnitCondition AllowedUnitAttributesCondition { get; init; }

    /// The hits from which it is protected.
    public required IDamageAttributeCondition TriggerDamageCondition { get; init; }

    /// Hits that ignore the protection.
    public IDamageAttributeCondition? PiercingDamageCondition { get; init; }
    public IReadOnlyList<AbstractAttackModificatorData> Modificators { get; init; } = [];

    [JsonIgnore]
    public override string Name => string.IsNullOrEmpty(HandlerName) ? base.Name : HandlerName;

    /// <summary>
    /// The same modificators serve all hits, so they must not keep anything about a single one.
    /// </summary>
    public override IDamageHandler Build(Container container) =>
        new AttackModificationHandler([.. Modificators.Select(data => data.CreateModificator())], this);
}

/// Armour: changes hits before they do anything.
public sealed class AttackModificationHandler(IReadOnlyList<IAttackModificator> modificators, AttackModificationHandlerBuilder config)
    : AbstractDamageHandler
{
    /// <summary>
    /// Without a piercing condition the last comparison is null != true, so no hit pierces.
    /// </summary>
    public override bool CanHandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args) =>
        config.AllowedUnitAttributesCondition.IsPassed(unit)
        && config.TriggerDamageCondition.IsPassed(receivedDamage.Attributes())
        && config.PiercingDamageCondition?.IsPassed(receivedDamage.Attributes()) != true;

    public override bool HandleDamage(IUnit unit, DamageObject receivedDamage, DamageHandlerArguments args)
    {
        // Order counts: 3 damage scaled by 0.5 and then 1.5 becomes 1, but 2 the other way round.
        foreach (var modificator in modificators)
            modificator.Modify(receivedDamage);
        return true;
    }
}
