/*
 * Registers the companion classes by type: guidance and dialogue, the Aside classes, two
 * configurations and the managers. These are all plain bindings without EachTime, so each class is
 * shared by those who ask for it.
 */
namespace Korrin.Units;

/// Binds everything about friends who fight beside the player.
public static class CompanionsBindingUtility
{
    public static void BindCompanions(Container container)
    {
        container.Bind<CompanionGuidancePositionService>();
        container.Bind<WatchedScenes>();
        container.Bind<OthersAside>();
        container.Bind<FoesAside>();
        container.Bind<HeroAside>();
        container.Bind<PassersbyAside>();
        container.Bind<CompanionDialogueServiceFactory>();
        container.Bind<AutoBattleCompanionsConfiguration>();
        container.Bind<HeroTeamConfiguration>();
        container.Bind<CompanionsManager>();
        container.Bind<HeroesTeamManager>();
        container.Bind<TemporaryCompanionsManager>();
    }
}
