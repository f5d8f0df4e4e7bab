/*
 * Registers the unit database first, then movement, clothes, level stats and combat, then the unit
 * factory and the providers that find the player and NPCs. GlobalInstaller calls it after mounts
 * and summons and before companions and the player.
 */
namespace Korrin.Units;

/// Binds everything that makes, moves and finds units.
public static class UnitsBindingUtility
{
    public static void BindUnits(Container container)
    {
        container.Bind<AllUnitsDatabase>();
        container.Bind<AbstractMovementStateMachineFactory>();
        container.Bind<UnitClothes>();
        container.Bind<Wardrobe>();
        container.Bind<WonHat>();
        container.Bind<UnitLevelStats>();
        container.Bind<UnitCombatBuilder>();
        container.Bind<UnitFactory>();
        container.Bind<UnitsMovementManager>();
        container.Bind<PlayerProvider>();
        container.Bind<PlayerSkillsObserver>();
        container.Bind<NPCProvider>();
    }
}
