namespace Korrin.UI.ViewMediators;

/// Sets the pictures of the loading popup and shows it at once: it is the first thing that a player sees.
public sealed class LoadingScreenViewMediator(
    IUINavigator navigator,
    IConfigProviderService configProviderService,
    IWindowProvider windowProvider,
    IViewNavigationTrackingService viewNavigationTrackingService
) : ViewNavigationTrackingMediator(viewNavigationTrackingService), IInitialize
{
    /// Updates after which an opening cutscene has set the time of day.
    private const int Beginning = 2;

    /// Real seconds to wait for the hero at most: on a first start the figure has to be made.
    private const float LongestHeroWaitSeconds = 12;

    private LoadingPopupViewModel _viewModel = null!;

    public void Initialize()
    {
        var pictures = configProviderService.Get<BuildSpritesConfig>() ?? new();
        _viewModel = windowProvider.GetPopup<LoadingPopupViewModel>(asSingle: true);
        _viewModel.SplashImage.Value = pictures.LoadingScreen;
        _viewModel.LogoImage.Value = pictures.LogoImage;
        _viewModel.LogoOffset.Value = pictures.LogoOffset;
        _viewModel.ProgressBarOffset.Value = pictures.ProgressBarOffset;
        _viewModel.AdditionalLogoImage.Value = pictures.AdditionalLogoImage;
        _viewModel.AdditionalLogoOffset.Value = pictures.AdditionalLogoOffset;
        _viewModel.AdditionalLogoSize.Value = pictures.AdditionalLogoSize;

        _viewModel.TryShow.AddListener(_ => Enable());
        _viewModel.Hide.AddListener(_ => Disable());
        _viewModel.Hide.AddListener(_ => ShowWorld().Forget());
        _viewModel = navigator.Show<LoadingPopupViewModel>(asSingle: true);
    }

    public override void Enable()
    {
        base.Enable();
        _viewModel.Show.Execute(null);
    }

    /// The world is drawn only after the time of day is set: drawing it for another time first would take long. The loading picture stays
    /// until then, and until the hero is ready.
    private static async Task ShowWorld()
    {
        Graphics.HoldsPicture = true;
        await Wait.Frames(Beginning);
        await Entrance.OfAll(LongestHeroWaitSeconds);
        Graphics.ShowsWorld = true;
        Graphics.HoldsPicture = false;
    }
}
