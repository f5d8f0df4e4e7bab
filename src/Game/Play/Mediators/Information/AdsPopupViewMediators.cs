/*
 * Runs the covers for full-screen and MREC ads on a common base class. Enable shows the window,
 * requests a pause, starts the wait for the close button and then calls OnEnable of the subclass.
 * Disable releases the pause and calls OnDisable. The Close command itself only hides the window;
 * the pause lasts until Disable.
 */
namespace Korrin.UI.ViewMediators;

/// Pauses the game during an ad. After a while the player may close the cover.
public abstract class AbstractAdsPopupViewMediator<T>(IWindowModelsFactory windowModelsFactory, IPauseService pauseService)
    : IViewMediator,
        INeedInitialize
    where T : AbstractAdsPopupViewModel
{
    /// <summary>
    /// Makes a repeated Enable or Disable do nothing, so that pause requests and releases stay in
    /// pairs.
    /// </summary>
    private bool _isEnabled;
    /// <summary>
    /// Number of the latest opening, by which a wait in OfferClose can tell whether it is outdated.
    /// </summary>
    private int _openings;

    protected T ViewModel { get; private set; } = null!;
    protected abstract TimeSpan CloseButtonDelay { get; }

    public void Initialize()
    {
        ViewModel = windowModelsFactory.BuildFor<T>(this);
        ViewModel.Close.AddListener(() => ViewModel.Hide.Execute(null));
    }

    public void Enable()
    {
        if (_isEnabled)
            return;
        _isEnabled = true;
        ViewModel.Show.Execute(null);
        // GetType() gives the concrete class, so each kind of cover holds a pause request of its
        // own.
        pauseService.RequestPause(GetType());
        OfferClose(++_openings).Forget();
        OnEnable();
    }

    public void Disable()
    {
        if (!_isEnabled)
            return;
        _isEnabled = false;
        pauseService.ReleasePauseRequest(GetType());
        OnDisable();
    }

    protected abstract void OnEnable();
    protected abstract void OnDisable();

    private async Task OfferClose(int opening)
    {
        ViewModel.HideCloseButton.Execute();
        // The pause was requested before this wait, so it runs on real time.
        await Wait.RealSeconds((float)CloseButtonDelay.TotalSeconds);
        // With a delay of 1 second, let opening 1 end after 0.4 seconds and opening 2 follow at
        // once. The first wait ends 0.6 seconds into opening 2, finds 1 instead of 2 and does
        // nothing; the button appears after the second wait.
        if (opening == _openings)
            ViewModel.ShowCloseButton.Execute();
    }
}

/// Covers the screen under a full-screen ad. The world is not drawn meanwhile.
public sealed class AdsPopupViewMediator(IWindowModelsFactory windowModelsFactory, IPauseService pauseService, ICameraManager cameraManager)
    : AbstractAdsPopupViewMediator<AdsPopupViewModel>(windowModelsFactory, pauseService)
{
    protected override TimeSpan CloseButtonDelay => TimeSpan.FromSeconds(1);

    protected override void OnEnable() => cameraManager.SetPhysicalCameraEnabled(false);

    protected override void OnDisable() => cameraManager.SetPhysicalCameraEnabled(true);
}

/// <summary>
/// Shows an MREC ad in the window and reports its course to the analytics.
/// </summary>
public sealed class MrecAdsPopupViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IPauseService pauseService,
    IAdsService adsService,
    IGameSettingsConfiguration settings
) : AbstractAdsPopupViewMediator<MrecAdsPopupViewModel>(windowModelsFactory, pauseService)
{
    private const string Placement = "MREC";

    private bool _isAdShown;

    protected override TimeSpan CloseButtonDelay => settings.MrecAdsPopupCloseButtonShowDelay;

    protected override void OnEnable()
    {
        Analytics.AdWatchTriggered(Placement, AdType.MREC, true);
        var result = adsService.TryShowMREC(
            unit => Analytics.AdWatched(unit, Placement, AdType.MREC),
            null,
            (unit, reason) => Analytics.AdWatchFailed(unit, Placement, AdType.MREC, reason)
        );
        _isAdShown = result == ShowAdResult.Success;
        // Enable has already shown the window and requested the pause, so without an ad the window
        // must go again.
        if (!_isAdShown)
            ViewModel.Hide.Execute(null);
    }

    protected override void OnDisable()
    {
        // Hides the ad only if this opening did show one.
        if (_isAdShown)
            adsService.HideMREC();
        _isAdShown = false;
    }
}
