/*
 * Registers the manager and the controller of summons, before units are bound.
 */
namespace Korrin.Units;

public static class SummonsBindingUtility
{
    public static void BindSummons(Container container)
    {
        container.Bind<SummonsManager>();
        container.Bind<SummonsController>();
    }
}
