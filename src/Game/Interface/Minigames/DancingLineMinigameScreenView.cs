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

    /// Leaves the dance before it begins, or after a fall.
    public IActionCommand LeaveAction { get; } = new ActionCommand();
    public IActionCommand TurnAction { get; } = new ActionCommand();
    public IActionCommand GiveUpAction { get; } = new ActionCommand();
    public ReactiveProperty<DancingLineScreenState> ScreenState { get; } = new();
}

/// The screen of the dance. Only one control is shown at a time.
public sealed class DancingLineMinigameScreenView : ScreenViewBase<DancingLineMinigameScreenViewModel>
{
    /// Keys that turn the dancer, besides the mouse and the gamepad's attack button.
    private static readonly Key[] TurnKeys = [Key.Space, Key.Left, Key.Right, Key.Up, Key.PadSouth, Key.PadEast];

    /// Keys that leave the dance. A focused button in their place would take the keys that turn.
    private static readonly Key[] StopKeys = [Key.Escape, Key.PadStart];

    public required Button StartButton { get; init; }
    public required Button AgainButton { get; init; }
    public required Button LeaveButton { get; init; }

    /// Turns the dancer. The area covers the whole screen and reacts when it is pressed, not when it is released, because a turn must not
    /// come late.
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
