namespace Korrin.UI.ViewMediators;

public sealed class EmptyScreenMediator(
    IWindowModelsFactory windowModelsFactory,
    IViewNavigationTrackingService viewNavigationTrackingService
) : ViewNavigationTrackingMediator(viewNavigationTrackingService), INeedInitialize
{
    private EmptyScreenViewModel _viewModel = null!;

    public void Initialize() => _viewModel = windowModelsFactory.BuildFor<EmptyScreenViewModel>(this);

    public override void Enable()
    {
        base.Enable();
        _viewModel.Show.Execute(null);
    }
}
