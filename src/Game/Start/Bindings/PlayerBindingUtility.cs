/*
 * Registers the services for the player's heroes in a single pass: respawning and repositioning
 * first, then the squad, the hero factory and the unit controller, and the upgrade calculator at
 * the end. GlobalInstaller calls it after units and companions, which are therefore initialised
 * earlier.
 */
namespace Korrin.Session;

/// The player's heroes: who they are, where they appear, who is in play.
public static class PlayerBindingUtility
{
    public static void BindPlayer(Container container)
    {
        container.Bind<PlayerRespawnPositionStorage>();
        container.Bind<PlaceOfRest>();
        container.Bind<PlayerRepositioningService>();
        container.Bind<SeaRescue>();
        container.Bind<HeroSquadService>();
        container.Bind<PlayerFactory>();
        container.Bind<StrayWeapons>();
        container.Bind<HeroSquadMediator>();
        container.Bind<PlayerUnitController>();
        container.Bind<AutoBattleManager>();
        container.Bind<CharacterFlyEnergyController>();
        container.Bind<ReviveCharacterRequest>();
        container.Bind<LentHeroes>();
        container.Bind<TryHeroService>();
        container.Bind<AvailableCharacterUpgradesCalculator>();
    }
}
