namespace Korrin.Tests.UI;

public sealed class NavigatorTests : IDisposable
{
    private readonly List<string> _steps = [];
    private readonly IWindowProvider _windows;
    private readonly UINavigator _navigator;

    private readonly Interface _interface = new();

    public NavigatorTests()
    {
        Add<CityView, City>(_interface.Installer.ScreensConfig.Screens);
        Add<ShopView, Shop>(_interface.Installer.ScreensConfig.Screens);
        Add<PurseView, Purse>(_interface.Installer.PopupsConfig.Popups);
        _windows = _interface.Get<IWindowProvider>();
        Watch(_windows.GetScreen<City>());
        Watch(_windows.GetScreen<Shop>());
        Watch(_windows.GetPopup<Purse>(true));
        _navigator = new(
            new(
                [typeof(FadePopupViewModel)],
                [
                    (new(typeof(City), typeof(Shop)), [new PopupTransitionAction<Purse>(WindowActionType.Show)]),
                    (new(typeof(City), typeof(Shop)), [new PopupTransitionAction<Purse>(WindowActionType.Hide)]),
                    (new(typeof(Shop), typeof(City)), [new PopupTransitionAction<Purse>(WindowActionType.Hide)]),
                ]
            ),
            _windows
        );
        _navigator.OnShowScreen += window => _steps.Add($"{window.GetType().Name} came");
        _navigator.OnHideScreen += window => _steps.Add($"{window.GetType().Name} went");
    }

    public void Dispose() => _interface.Dispose();

    [Fact]
    public void Popups_come_between_the_window_that_goes_and_the_one_that_comes_both_ways()
    {
        _navigator.Show<City>();
        _steps.Clear();

        _navigator.Show<Shop>();
        Assert.Equal(["City hides", "Purse shows", "Shop shows", "Shop came"], _steps);
        _steps.Clear();
        _navigator.Back();
        Assert.Equal(["Shop hides", "Shop went", "Purse hides", "City shows", "City came"], _steps);
        _steps.Clear();
        _navigator.Back();
        Assert.Empty(_steps);
    }

    [Fact]
    public void An_anchor_begins_a_new_history()
    {
        _navigator.Show<City>();
        _navigator.Show<Shop>();
        _navigator.Show<FadePopupViewModel>(true);
        _steps.Clear();
        _navigator.Back();
        Assert.Empty(_steps);
        Assert.True(_navigator.IsEqualToLastWindow(_windows.GetPopup<FadePopupViewModel>(true)));
    }

    private static void Add<TView, TModel>(List<View> templates)
        where TView : View, new()
        where TModel : IViewModel => templates.Add(new SceneObject(typeof(TModel).Name) { IsActive = false }.Add(new TView()));

    private void Watch(IWindowViewModelBase window)
    {
        var name = window.GetType().Name;
        window.TryShow.AddListener(window.Show.Execute);
        window.Show.AddListener(_ => _steps.Add($"{name} shows"));
        window.Hide.AddListener(_ => _steps.Add($"{name} hides"));
    }

    private sealed class City : ScreenViewModelBase;

    private sealed class Shop : ScreenViewModelBase;

    private sealed class Purse : PopupViewModelBase;

    private sealed class CityView : ScreenViewBase<City>;

    private sealed class ShopView : ScreenViewBase<Shop>;

    private sealed class PurseView : PopupViewBase<Purse>;
}
