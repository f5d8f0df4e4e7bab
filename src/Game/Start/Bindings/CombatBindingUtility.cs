namespace Korrin.Units.CoreUnit.Combat;

public static class CombatBindingUtility
{
    /// What all units need to fight. Hits pass through the steps in Settings/DamageSenders and Settings/DamageHandlers.
    public static void BindCombat(Container container)
    {
        CombatMessagesBindingUtility.BindCombatMessages(container);
        container.Bind<AbsorbHitService>();
        container.Bind<ImpactVibration>();
        container.Bind<DamageSenderService>();
        container.Bind<DamageHandlerService>();
        container.Bind<UnitReactionsFactory>();
        container.Bind<AccelerometerService>();
        container.Bind<RagdollBehaviourFactory>();
    }
}
