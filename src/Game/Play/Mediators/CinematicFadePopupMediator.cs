namespace Korrin.UI.ViewMediators;

public sealed class CinematicFadePopupMediator(IWindowModelsFactory windowModelsFactory) : IViewMediator, IInitialize
{
    private CinematicFadePopupModel _viewModel = null!;

    public void Initialize()
    {
        _viewModel = windowModelsFactory.Build<CinematicFadePopupModel>(asSingle: true);
        _viewModel.TryShow.AddListener(_ => Enable());
    }

    public void Enable() => _viewModel.Show.Execute(null);

    public void Disable() { }
}
