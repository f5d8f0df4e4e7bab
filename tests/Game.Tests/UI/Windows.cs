using Korrin.World;

namespace Korrin.Tests.UI;

/// Every window of the game, found by its model.
internal static class Windows
{
    public static IWindowViewModelBase[] All(Container services) =>
        [
            .. services
                .Get<ScreensConfig>()
                .Screens.Concat(services.Get<PopupsConfig>().Popups)
                .Select(view => Model(services.Get<IWindowProvider>(), view.GetType())),
        ];

    /// Sets up windows that need a subject, such as an outfit, and shows them.
    public static void Show(Container services, IWindowViewModelBase window)
    {
        if (window is UnlockSkinScreenViewModel outfit)
            outfit.SkinId = "zidavo_sunday_courier";
        if (window is UnlockGadgetScreenViewModel gadget)
            gadget.GadgetId = "ThreadShot";
        if (window is RevealPicturePopupViewModel picture)
            (picture.Visibility.Value, picture.Words.Value) = (1, "Piece 1 of 4");
        if (window is ConversationScreenViewModel)
            services
                .Get<IConversationService>()
                .ShowConversation(new("NoPost"), services.Get<IPlayerProvider>().Unit!.Body.Transform)
                .Forget();
        else if (window is TryHeroScreenViewModel)
            services.Get<ITryHeroService>().ShowTryHeroScreen(new("RidiVir"));
        else if (window is UnlockBattlePassViewModel)
            window.TryShow.Execute(null); // leads on to another, and is none to come back to
        else
            services.Get<IUINavigator>().Show(window);
    }

    /// The model for this kind of view.
    private static IWindowViewModelBase Model(IWindowProvider windows, Type view)
    {
        var model = view.BaseType!.GetGenericArguments()[0];
        var isScreen = typeof(IScreenViewModelBase).IsAssignableFrom(model);
        var get = typeof(IWindowProvider)
            .GetInterfaces()
            .Append(typeof(IWindowProvider))
            .SelectMany(type => type.GetMethods())
            .First(method => method.Name == (isScreen ? "GetScreen" : "GetPopup"))
            .MakeGenericMethod(model);
        return (IWindowViewModelBase)get.Invoke(windows, isScreen ? [] : [true])!;
    }
}
