/*
 * Registers the factories for mounts and their movement state machines, before units are bound.
 */
namespace Korrin.Units;

public static class MountsBindingUtility
{
    public static void BindMounts(Container container)
    {
        container.Bind<MountMovementStateMachineFactory>();
        container.Bind<MountFactory>();
    }
}
