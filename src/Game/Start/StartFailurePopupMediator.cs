/*
 * Opens the failure popup when the state machine fires OnFailed, filled with the reason and
 * whether a retry is offered. Its commands quit the game or try the failed step again.
 */
namespace Korrin.UI.ViewMediators;

/// Asks the player what to do when a step of the start has failed.
public sealed class StartFailurePopupMediator(IWindowProvider windowProvider, GameStateMachine gameStateMachine)
    : AbstractPopupViewMediator<StartFailurePopupViewModel>(windowProvider)
{
    protected override void OnInitialize(StartFailurePopupViewModel viewModel)
    {
        gameStateMachine.OnFailed += Ask;
        viewModel.Quit.AddListener(App.Quit);
        viewModel.Retry.AddListener(() =>
        {
            // Hidden before the retry, so that Ask can show the popup anew if the step fails again
            // at once.
            viewModel.Hide.Execute(null);
            gameStateMachine.Retry();
        });
    }

    protected override void OnDispose() => gameStateMachine.OnFailed -= Ask;

    private void Ask(Exception error)
    {
        ViewModel.Reason.Value = StartFailure.ReasonOf(error);
        ViewModel.CanRetry.Value = error is not AssetException;
        TryShow(null);
    }
}
