using R3;

namespace Korrin.UI;

public enum DancingLineScreenState
{
    None,
    ReadyToStart,
    ReadyToRetry,
    GameInProgress,
}

public sealed class DancingLineMinigameScreenViewModel : ScreenViewModelBase
{
    public IActionCommand StartAction { get; } = new ActionCommand();
    public IActionCommand TryAgainAction { get; } = new ActionCommand();

    /// Leaves the dance, before it begins or after a fall.
    public IActionCommand LeaveAction { get; } = new ActionCommand();
    public IActionCommand TurnAction { get; } = new ActionCommand();
    public IActionCommand GiveUpAction { get; } = new ActionCommand();
    public ReactiveProperty<DancingLineScreenState> ScreenState { get; } = new();
}

/// The view of a dance: one thing to press at a time.
public sealed class DancingLineMinigameScreenView : ScreenViewBase<DancingLineMinigameScreenViewModel>
{
    /// Keys that turn, beside the mouse and the gamepad's own button for striking.
    private static readonly Key[] TurnKeys = [Key.Space, Key.Left, Key.Right, Key.Up, Key.PadSouth, Key.PadEast];

    /// Keys that stop the dancer. A button would take the focus, and with it the keys that turn.
    private static readonly Key[] StopKeys = [Key.Escape, Key.PadStart];

    public required Button StartButton { get; init; }
    public required Button AgainButton { get; init; }
    public required Button LeaveButton { get; init; }

    /// Turns the dancer. It is as large as the screen, and acts on the press: a dancer cannot wait until it is let go.
    public required PointerArea TurnButton { get; init; }

    protected override void OnPrepared() => TurnButton.Pressed += _ => ViewModel?.TurnAction.Execute();

    protected override void OnBind(DancingLineMinigameScreenViewModel model)
    {
        OnClick(StartButton, model.StartAction);
        OnClick(AgainButton, model.TryAgainAction);
        OnClick(LeaveButton, model.LeaveAction);
        Follow(
            model.ScreenState,
            state =>
            {
                StartButton.SceneObject.IsActive = state == DancingLineScreenState.ReadyToStart;
                AgainButton.SceneObject.IsActive = state == DancingLineScreenState.ReadyToRetry;
                LeaveButton.SceneObject.IsActive = state is DancingLineScreenState.ReadyToStart or DancingLineScreenState.ReadyToRetry;
                TurnButton.SceneObject.IsActive = state == DancingLineScreenState.GameInProgress;
            }
        );
    }

    protected override void OnFrame()
    {
        if (!TurnButton.SceneObject.IsActive)
            return;
        if (Array.Exists(StopKeys, Input.IsPressed))
            ViewModel?.GiveUpAction.Execute();
        else if (Array.Exists(TurnKeys, Input.IsPressed))
            ViewModel?.TurnAction.Execute();
    }
}
