namespace Korrin.UI;

/// Allows only one click to be processed at a time.
public class InteractableButtonClickWrapper : IDisposable
{
    private readonly IInteractiveButtonViewModel _viewModel;
    private readonly IInteractableButton _buttonSource;
    private bool _isClickProcessing;

    public InteractableButtonClickWrapper(IInteractiveButtonViewModel viewModel, IInteractableButton buttonSource)
    {
        _viewModel = viewModel;
        _buttonSource = buttonSource;
        viewModel.Click.AddListener(ClickAction);
    }

    public void Dispose() => _viewModel.Click.RemoveListener(ClickAction);

    /// False when a click would have no effect. The override also shows the reason to the player.
    protected virtual bool CanClick() => true;

    private void ClickAction()
    {
        if (CanClick() && !_isClickProcessing)
            Process().Forget();
    }

    private async Task Process()
    {
        _isClickProcessing = true;
        try
        {
            await _buttonSource.ClickAsync();
        }
        finally
        {
            // Allows clicks again, also after an error: otherwise the button would never work again.
            _isClickProcessing = false;
        }
    }
}
