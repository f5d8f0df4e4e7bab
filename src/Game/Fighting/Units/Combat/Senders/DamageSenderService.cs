/*
 * Builds a chain of damage senders from the config and runs hits through it. Initialize must come
 * first, because both lists are empty until then and a hit would reach no one. The senders of a
 * chain share one DamageObject, so each sees the changes of those before it and the config's order
 * affects the result. In SendDamage, HitDamageSender delivers the hit as one link of that chain.
 */
namespace Korrin.Units.CoreUnit.Combat;

public interface IDamageSenderService
{
    void SendDamage(IUnit unit, DamageObject damage, IReadOnlyList<IUnit> targets);

    /// Returns the hit with all changes, without sending it.
    DamageObject GetModifiedDamage(IUnit unit, DamageObject damage);
}

/// Passes every sent hit through the configured senders, in order.
public sealed class DamageSenderService(
    IConfigProviderService configProviderService,
    ICombatMessagesReceiver combatMessagesReceiver,
    Container container
) : INeedInitialize, IDamageSenderService
{
    private readonly List<IDamageSender> _damageSenders = [];
    private readonly List<IDamageSender> _modifiedDamageSenders = [];

    public void Initialize()
    {
        var config = configProviderService.Get<UnitDamageSendersConfig>() ?? new();
        foreach (var selector in config.Senders)
        {
            var sender = CreateSender(selector.SenderName, config);
            _damageSenders.Add(sender);
            // GetModifiedDamage passes no targets, so a storing sender in this list would
            // overwrite LastAttack with an empty one.
            if (sender is not (StoreLastTargetDamageSender or HitDamageSender))
                _modifiedDamageSenders.Add(sender);
        }
    }

    public void SendDamage(IUnit unit, DamageObject damage, IReadOnlyList<IUnit> targets)
    {
        // A miss skips the whole chain, so LastAttack keeps its earlier value. With
        // DisableMissMessage the chain runs even without targets.
        if (targets.Count == 0 && !damage.HasAttribute(DamageAttributesUtility.DisableMissMessage))
            combatMessagesReceiver.BuildMessage(unit, CombatMessageType.Miss, 0, unit);
        else
            Pass(_damageSenders, unit, damage, targets);
    }

    /// <summary>
    /// Changes the given object itself, so a second call adds up: a damage of 10 with a multiplier
    /// of 2 becomes 20, then 40.
    /// </summary>
    public DamageObject GetModifiedDamage(IUnit unit, DamageObject damage)
    {
        Pass(_modifiedDamageSenders, unit, damage, []);
        return damage;
    }

    private static void Pass(List<IDamageSender> senders, IUnit unit, DamageObject damage, IReadOnlyList<IUnit> targets)
    {
        var arguments = new DamageSenderArguments(damage, targets);
        foreach (var sender in senders)
            sender.SendDamage(unit, arguments);
    }

    /// <summary>
    /// The configured name must equal the class name exactly; another name throws and ends
    /// Initialize before the later senders are added.
    /// </summary>
    private IDamageSender CreateSender(string name, UnitDamageSendersConfig config) =>
        name switch
        {
            nameof(CalculationsDamageSender) => new CalculationsDamageSender(),
            nameof(DamageAttributeModificatorSender) => new DamageAttributeModificatorSender(config),
            nameof(DamageModificatorSender) => new DamageModificatorSender(config),
            nameof(FocusMultiplierDamageSender) => container.Make<FocusMultiplierDamageSender>(),
            nameof(HitDamageSender) => new HitDamageSender(),
            nameof(StoreLastTargetDamageSender) => new StoreLastTargetDamageSender(),
            _ => throw new NotImplementedException($"The damage sender of type {name} is not supported yet."),
        };
}
