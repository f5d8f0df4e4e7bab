namespace Utility;

/// Shows and hides objects, in turn, at each press of a button.
public sealed class GameObjectDisabler : SceneComponent
{
    private IInputManager? _inputManager;

    /// The name of the action that switches them.
    public string HandleAction { get; init; } = "";
    public IReadOnlyList<SceneObject?> Objects { get; init; } = [];

    /// The active state that the next press gives to the objects.
    public bool State { get; set; }

    public void Construct(IInputManager inputManager)
    {
        _inputManager = inputManager;
        _inputManager.States.OnSetState += InputEvent;
    }

    protected override void OnGone() => _inputManager?.States.OnSetState -= InputEvent;

    private void InputEvent(string actionName, ButtonState buttonState, float duration)
    {
        if (buttonState != ButtonState.Press || actionName != HandleAction)
            return;
        foreach (var one in Objects)
            one?.IsActive = State;
        State = !State;
    }
}
