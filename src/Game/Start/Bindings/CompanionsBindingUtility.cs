namespace Korrin.Units;

/// Everybody at the player's side.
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
