namespace Korrin.UI.ViewMediators;

/// Controls a window that shows one thing the player was given.
public abstract class GiftViewMediator<T>(
    IWindowModelsFactory windowModelsFactory,
    IViewNavigationTrackingService viewNavigationTrackingService,
    IPauseService pauseService
) : AbstractStandstillMediator(viewNavigationTrackingService, pauseService), INeedInitialize
    where T : class, IWindowViewModelBase
{
    /// Real seconds in which a press is ignored, because it was probably meant for the game: many of these windows open during play.
    private const float Surprise = 0.5f;

    private double _shownAt;

    protected T ViewModel { get; private set; } = null!;

    public virtual void Initialize() => ViewModel = windowModelsFactory.BuildFor<T>(this);

    protected override void OnEnable()
    {
        _shownAt = Clock.RealNow;
        ViewModel.Show.Execute(null);
    }

    /// Runs the action for a button only after the window has been visible for this many real seconds.
    protected void ObeyOnceSeen(IActionCommand command, Action act, float seconds = Surprise) =>
        command.AddListener(() =>
        {
            if (Clock.RealNow >= _shownAt + seconds)
                act();
        });
}
