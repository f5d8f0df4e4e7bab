/*
 * Registers the player's energetic shield service, its effect controller and the service that
 * highlights units.
 */
namespace Korrin.Session;

public static class EnergeticShieldBindingsUtility
{
    public static void BindEnergeticShield(Container container)
    {
        container.Bind<HighlightUnitEffectService>();
        container.Bind<PlayerEnergeticShieldService>();
        container.Bind<EnergeticShieldEffectController>();
    }
}
