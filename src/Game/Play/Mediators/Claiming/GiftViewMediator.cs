namespace Korrin.UI.ViewMediators;

/// Owns a window that shows one thing the player was given.
public abstract class GiftViewMediator<T>(
    IWindowModelsFactory windowModelsFactory,
    IViewNavigationTrackingService viewNavigationTrackingService,
    IPauseService pauseService
) : AbstractStandstillMediator(viewNavigationTrackingService, pauseService), INeedInitialize
    where T : class, IWindowViewModelBase
{
    protected T ViewModel { get; private set; } = null!;

    public virtual void Initialize() => ViewModel = windowModelsFactory.BuildFor<T>(this);

    protected override void OnEnable() => ViewModel.Show.Execute(null);
}
