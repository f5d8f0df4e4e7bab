using Korrin.UI;
using Korrin.UI.ViewMediators;

namespace Korrin.Infrastructure;

/// Binds the whole game and starts it.
public static class EntryPointInstaller
{
    /// Reads documents that every start needs, while the caller opens the window and calls `Begin`.
    public static void Prepare()
    {
        Backstage.Close();
        MadeAssets.AddTo(Assets);
        TechFunnelLogger.WriteEvent("AfterAssembliesLoaded");
        ConfigData.Prepare();
        Task.Run(() => Kinds.All); // collects the classes of signals, conditions and others ahead of their first use
        TechFunnelLogger.WriteEvent("BeforeSplashScreen");
    }

    /// Begins the game. Developers may ask for their panel, or for one fixed answer to all requests for ads.
    public static void Begin(bool hasPanel = false, ShowAdResult? adsAnswer = null)
    {
        TechFunnelLogger.WriteEvent("BeforeSceneLoad");
        CityScene.Prepare();
        GameFont.Prepare();
        DebugConfigurationsUtility.LoadConfig();
        var container = Scenes.Services;
        ServicesInstaller.InstallBindings(container);
        GlobalInstaller.InstallBindings(container, adsAnswer);
        UIInstaller.Install(container);
        ViewMediatorInstaller.InstallBindings(container);
        InstallBindings(container);
        if (hasPanel)
            container.Get<DebugPanel>().Offer();
        container.Start();
        Scenes.Prepare(container.Get<ILocationConfigurations>().DefaultScene.ToString()!);
        TechFunnelLogger.WriteEvent("AfterSceneLoad");
    }

    private static void InstallBindings(Container container)
    {
        TechFunnelLogger.WriteEvent("EntryPointInstaller.Begin");
        container.Bind<SavedCalendar>();
        container.Bind<SavedGameMender>();
        container.Bind<GameStatesFactory>();
        container.Bind<GameStateMachine>();
        container.Bind<StartFailurePopupMediator>();
        container.Bind<Game>(); // bound last, so that all other services are initialised before it
        TechFunnelLogger.WriteEvent("EntryPointInstaller.End");
    }
}
