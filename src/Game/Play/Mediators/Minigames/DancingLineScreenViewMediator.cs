/*
 * Connects the window of the dancing minigame to the input manager: a turn command from the view
 * model becomes a press of the "Attack" action, as if the button had been used. Initialize must
 * run before Enable, which uses the view model built there.
 */
namespace Korrin.UI.ViewMediators;

public sealed class DancingLineScreenViewMediator(
    IWindowModelsFactory windowModelsFactory,
    IViewNavigationTrackingService viewNavigationTrackingService,
    IInputManager inputManager
) : ViewNavigationTrackingMediator(viewNavigationTrackingService), INeedInitialize
{
    private const string TurnAction = "Attack";

    private DancingLineMinigameScreenViewModel _viewModel = null!;

    public void Initialize()
    {
        _viewModel = windowModelsFactory.BuildFor<DancingLineMinigameScreenViewModel>(this);
        _viewModel.TurnAction.AddListener(CallTurn);
    }

    public override void Enable()
    {
        base.Enable();
        _viewModel.Show.Execute(null);
    }

    /// Turns the dancer. A touch on the screen counts as one press of the button.
    private void CallTurn()
    {
        // Pressed and released in one call, so that a touch does not leave the action held down.
        inputManager.Press(TurnAction);
        inputManager.Release(TurnAction);
    }
}
