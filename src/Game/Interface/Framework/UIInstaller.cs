/*
 * Copies the interface template, takes the installer component from the copy and lets it fill the
 * container. The bindings join the parts: each layer's parent is bound under an id, its config by
 * type, and the factories and providers that need them come next to these. The navigator is bound
 * last, with a config made from the anchors and rules in WindowTransitions.
 */
namespace Korrin.UI;

/// Makes the layers of the interface and binds their services. To add a window, add its template to the lists in assets/UI and its rows to
/// WindowTransitions.
public sealed class UIInstaller : SceneComponent
{
    /// <summary>
    /// The ids must be constants, because the view factories name them in attributes to get the
    /// right parent; several transforms are bound, and only the id tells them apart.
    /// </summary>
    public const string PopupParentId = "Popup_parent";
    public const string ScreensParentId = "Screens_parent";
    public const string NotificationsParentId = "Notifications_parent";
    public const string ComponentsPoolId = "UiComponentsPool";

    private const string Template = "UI/Interface";

    /// <summary>
    /// Install sets none of these properties, so the template has to bring them along, filled in
    /// before InstallBindings reads them.
    /// </summary>
    public required ScreensConfig ScreensConfig { get; init; }
    public required PopupsConfig PopupsConfig { get; init; }
    public required NotificationsConfig NotificationsConfig { get; init; }
    public required ComponentsConfig ComponentsConfig { get; init; }

    public required SceneObject PopupsParent { get; init; }
    public required SceneObject ScreensParent { get; init; }
    public required SceneObject NotificationsParent { get; init; }
    public required SceneObject UiComponentsPool { get; init; }

    /// Makes the layers for the whole run. Their components do not ask for services yet.
    public static UIInstaller Install(Container container)
    {
        GameFont.Use();
        var layers = Assets.Load<SceneObject>(Template).Copy();
        var installer = layers.Get<UIInstaller>();
        installer.InstallBindings(container);
        return installer;
    }

    public void InstallBindings(Container container)
    {
        // This instance exists already, so it is bound as it is; the services below are bound by
        // type.
        container.Bind(UiComponentsPool.Transform).Named(ComponentsPoolId);
        container.Bind<ViewPool>();
        container.Bind<WindowModelsFactory>().Under<IWindowModelsFactory>();

        container.Bind(ComponentsConfig);
        container.Bind<ComponentViewFactory>();

        container.Bind(ScreensParent.Transform).Named(ScreensParentId);
        container.Bind(ScreensConfig);
        container.Bind<ScreenViewFactory>().Under<IScreenViewFactory>();
        container.Bind<ScreenProvider>().Under<IScreenProvider>();

        container.Bind(PopupsParent.Transform).Named(PopupParentId);
        container.Bind(PopupsConfig);
        container.Bind<PopupViewFactory>().Under<IPopupViewFactory>();
        container.Bind<PopupProvider>().Under<IPopupProvider>();

        container.Bind(NotificationsParent.Transform).Named(NotificationsParentId);
        container.Bind(NotificationsConfig);
        container.Bind<NotificationViewFactory>();

        container.Bind<WindowProvider>().Under<IWindowProvider>();
        container.Bind(GetNavigatorConfig());
        container.Bind<UINavigator>().Under<IUINavigator>();
    }

    /// <summary>
    /// The navigator clears its history at the anchors, and takes the first of the rules that fits
    /// a change of windows.
    /// </summary>
    private static NavigatorConfig GetNavigatorConfig() => new(WindowTransitions.Anchors, WindowTransitions.Rules);
}
