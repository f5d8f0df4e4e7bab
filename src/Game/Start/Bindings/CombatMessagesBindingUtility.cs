/*
 * Registers the service and the receiver of combat messages; BindCombat calls it before its own
 * bindings.
 */
namespace Korrin.Session;

public static class CombatMessagesBindingUtility
{
    public static void BindCombatMessages(Container container)
    {
        container.Bind<CombatMessageService>();
        container.Bind<CombatMessagesReceiver>();
    }
}
