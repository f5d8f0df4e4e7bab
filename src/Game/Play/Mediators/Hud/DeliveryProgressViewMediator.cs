/*
 * Passes delivery progress signals on to its view model, listening for updates only between Enable
 * and Disable.
 */
namespace Korrin.UI.ViewMediators;

/// Counts the completed errands of a mission.
public sealed class DeliveryProgressViewMediator(IWindowModelsFactory windowModelsFactory, ISignalObservable signalObservable)
    : IViewMediator,
        INeedInitialize
{
    private DeliveryProgressViewModel _viewModel = null!;
    private bool _isEnabled;

    public void Initialize()
    {
        _viewModel = windowModelsFactory.BuildFor<DeliveryProgressViewModel>(this);
        // Made once and kept through Disable, so progress is also cleared while updates are not
        // being received.
        signalObservable.Subscribe<ClearDeliveryProgressSignal>(_viewModel.Clear.Execute);
    }

    public void Enable()
    {
        // A second subscription would handle each update twice.
        if (_isEnabled)
            return;
        _isEnabled = true;
        signalObservable.Subscribe<UpdateDeliveryProgressSignal>(HandleUpdateDeliveryProgressSignal);
        _viewModel.Show.Execute(null);
    }

    public void Disable()
    {
        _isEnabled = false;
        signalObservable.Unsubscribe<UpdateDeliveryProgressSignal>(HandleUpdateDeliveryProgressSignal);
    }

    private void HandleUpdateDeliveryProgressSignal(UpdateDeliveryProgressSignal signal)
    {
        _viewModel.CanShow.OnNext(true);
        _viewModel.MaxItemsCount.OnNext(signal.MaxItemsCount);
        _viewModel.CurrentItemIndex.OnNext(signal.CurrentItemIndex);
    }
}
