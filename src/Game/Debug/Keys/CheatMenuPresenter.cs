namespace Korrin.Cheats;

/// A key opens and closes the panel while one plays.
public sealed class CheatMenuPresenter : SceneComponent
{
    private IInputManager _inputManager = null!;
    private DebugPanel _panel = null!;

    public required string ShowAction { get; init; }

    public void Construct(IInputManager inputManager, DebugPanel panel)
    {
        (_inputManager, _panel) = (inputManager, panel);
        inputManager.States.OnSetState += OnSetState;
    }

    protected override void OnGone() => _inputManager.States.OnSetState -= OnSetState;

    private void OnSetState(string action, ButtonState state, float duration)
    {
        if (state != ButtonState.Press || action != ShowAction) return;
        if (_panel.IsVisible) _panel.Hide();
        else _panel.ShowOptions();
    }
}
