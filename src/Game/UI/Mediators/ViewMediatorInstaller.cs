namespace Korrin.UI.ViewMediators;

/// The owners of all windows, in the order in which they begin. Whoever builds a window adds its own.
public static class ViewMediatorInstaller
{
    public static void InstallBindings(Container container)
    {
        TechFunnelLogger.WriteEvent("ViewMediatorInstaller.Begin");
        container.Bind<LoadingScreenViewMediator>();
        container.Bind<CinematicFadePopupMediator>();
        container.Bind<FadePopupViewMediator>();
        container.Bind<InteractablePopupViewMediator>();
        container.Bind<HintsPopupViewMediator>();
        TechFunnelLogger.WriteEvent("ViewMediatorInstaller.End");
    }
}
