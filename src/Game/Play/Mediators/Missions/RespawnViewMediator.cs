namespace Korrin.UI.ViewMediators;

public sealed class RespawnViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IViewNavigationTrackingService viewNavigationTrackingService,
    IPauseService pauseService
) : AbstractStandstillMediator(viewNavigationTrackingService, pauseService), INeedInitialize
{
    private RespawnViewModel _respawnViewModel = null!;

    public void Initialize() => _respawnViewModel = windowModelsFactory.BuildFor<RespawnViewModel>(this);

    protected override void OnEnable() => _respawnViewModel.Show.Execute(null);
}
