/*
 * Hands the Config of a ShowVignetteSignal to the model's Blink command. The subscription lasts
 * from Initialize to Dispose, whether or not the window is enabled, and the model is built before
 * it because the handler uses it.
 */
namespace Korrin.UI.ViewMediators;

public sealed class VignettePopupViewMediator(IWindowModelsFactory windowModelsFactory, ISignalObservable signalObservable)
    : IViewMediator,
        IInitialize,
        IDisposable
{
    private VignettePopupViewModel _viewModel = null!;

    public void Initialize()
    {
        _viewModel = windowModelsFactory.BuildFor<VignettePopupViewModel>(this);
        signalObservable.Subscribe<ShowVignetteSignal>(ShowVignette);
    }

    public void Enable() => _viewModel.Show.Execute(null);

    public void Disable() { }

    public void Dispose() => signalObservable.Unsubscribe<ShowVignetteSignal>(ShowVignette);

    private void ShowVignette(ShowVignetteSignal signal) => _viewModel.Blink.Execute(signal.Config);
}
