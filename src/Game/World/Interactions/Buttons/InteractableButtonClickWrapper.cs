namespace Korrin.UI;

/// Passes on one click at a time.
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

    /// False when a click would do nothing. It says itself why not.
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
            // Clicks count again also after an error, or the button would be dead.
            _isClickProcessing = false;
        }
    }
}
