/*
 * Looks for save problems in Tick and shows them singly. Nothing happens until LoginCompleteSignal
 * calls Begin, which makes the first look due. A look lets Preferences catch up, takes the next
 * trouble, puts it into the model and requests the popup.
 */
namespace Korrin.UI.ViewMediators;

/// Reports problems with the saved game, one after the other, once the game has started.
public sealed class SaveTroublePopupViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IPauseService pauseService,
    IViewNavigationTrackingService viewNavigationTrackingService,
    IWindowProvider windowProvider,
    SaveTroubles troubles,
    IHeroHands hands,
    ISignalObservable signalObservable
) : AbstractStandstillMediator(viewNavigationTrackingService, pauseService), INeedInitialize, ITick, IDisposable
{
    /// Seconds until a failed save is tried again.
    private const float RetrySeconds = 5;

    private SaveTroublePopupViewModel _viewModel = null!;
    /// <summary>
    /// Infinity keeps Tick idle until Begin sets a real time.
    /// </summary>
    private double _nextLook = double.PositiveInfinity;

    public void Initialize()
    {
        _viewModel = windowModelsFactory.BuildFor<SaveTroublePopupViewModel>(this);
        _viewModel.GoOn.AddListener(() => _viewModel.Hide.Execute(null));
        signalObservable.Subscribe<LoginCompleteSignal>(Begin);
    }

    public void Dispose() => signalObservable.Unsubscribe<LoginCompleteSignal>(Begin);

    public void Tick()
    {
        if (Clock.RealNow < _nextLook || IsEnabled || !hands.MayPause)
            return;
        // After a look at time 100 that finds nothing, the next one is due at 105. If it finds a
        // trouble, the next is due at 100 already, but the IsEnabled check holds it back while the
        // window is enabled.
        _nextLook = Clock.RealNow + RetrySeconds;
        Preferences.CatchUp();
        if (troubles.Next() is not { } trouble)
            return;
        _nextLook = Clock.RealNow; // there may be more troubles
        _viewModel.Trouble.Value = trouble;
        windowProvider.GetPopup<SaveTroublePopupViewModel>(asSingle: true).TryShow.Execute(null);
    }

    protected override void OnEnable() => _viewModel.Show.Execute(null);

    private void Begin() => _nextLook = Clock.RealNow;
}
