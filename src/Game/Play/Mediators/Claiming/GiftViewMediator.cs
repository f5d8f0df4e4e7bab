namespace Korrin.UI.ViewMediators;

/// Owns a window that shows one thing the player was given.
public abstract class GiftViewMediator<T>(
    IWindowModelsFactory windowModelsFactory,
    IViewNavigationTrackingService viewNavigationTrackingService,
    IPauseService pauseService
) : AbstractStandstillMediator(viewNavigationTrackingService, pauseService), INeedInitialize
    where T : class, IWindowViewModelBase
{
    /// Real seconds for which a press was still meant for the game: many a window comes up in somebody's hurry.
    private const float Surprise = 0.5f;

    private double _shownAt;

    protected T ViewModel { get; private set; } = null!;

    public virtual void Initialize() => ViewModel = windowModelsFactory.BuildFor<T>(this);

    protected override void OnEnable()
    {
        _shownAt = Clock.RealNow;
        ViewModel.Show.Execute(null);
    }

    /// Obeys a button of the window as soon as the player has had so many real seconds to see it.
    protected void ObeyOnceSeen(IActionCommand command, Action act, float seconds = Surprise) =>
        command.AddListener(() =>
        {
            if (Clock.RealNow >= _shownAt + seconds)
                act();
        });
}
