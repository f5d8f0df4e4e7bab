/*
 * Subscribes to the input service in Construct and passes on only the change to Press, so holding
 * or releasing a key does not reach OnPressed. Subclasses get the name of whatever action was
 * pressed and must compare it with their own.
 */
namespace Korrin.Cheats;

/// Runs an action when a developers' key is pressed.
public abstract class CheatKeys : SceneComponent
{
    private IInputManager? _inputManager;

    public void Construct(IInputManager inputManager)
    {
        _inputManager = inputManager;
        inputManager.States.OnSetState += OnSetState;
    }

    protected abstract void OnPressed(string action);

    protected override void OnGone() => _inputManager?.States.OnSetState -= OnSetState;

    private void OnSetState(string action, ButtonState state, float duration)
    {
        if (state == ButtonState.Press)
            OnPressed(action);
    }
}
