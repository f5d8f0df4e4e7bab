namespace Korrin.Infrastructure;

/// Mouse, keyboard and gamepad.
public sealed class KeyboardInputManager : AbstractInputManager
{
    private const float LeastTouch = 1e-10f;

    private readonly (InputActionState State, InputAction[] Controls)[] _keyBoardControls;
    private readonly InputAction _move;
    private readonly InputAction _up;
    private readonly InputAction _down;

    /// Controls that were pressed while a window had paused the game. The press was meant for the window, so they are ignored until they
    /// are released.
    private readonly HashSet<InputAction> _taken = [];
    private bool _isAtRest;

    public KeyboardInputManager(
        IConfigProviderService configProviderService,
        IPlayerInputActivator inputActivator,
        ISignalObserver signalObserver
    )
        : base(configProviderService, inputActivator, signalObserver)
    {
        var keyboard = Settings.KeyboardConfig;
        _move = Current.Input.Action(keyboard.MoveAction);
        _up = Current.Input.Action(keyboard.UpAction);
        _down = Current.Input.Action(keyboard.DownAction);
        _keyBoardControls =
        [
            .. keyboard
                .KeyboardControls.GroupBy(control => control.ActionId)
                .Select(group =>
                    (
                        States.GetActionState(group.Key),
                        group.Select(control => Current.Input.Action(control.InputActionReference)).ToArray()
                    )
                ),
        ];
    }

    public override bool IsKeyboard => true;

    protected override void OnTick()
    {
        foreach (var (_, controls) in _keyBoardControls)
        foreach (var control in controls)
            if (!control.IsDown)
                _taken.Remove(control);
            else if (control.IsPressed && Clock.Delta <= 0)
                _taken.Add(control);
        // Sent before any button, so that a player who tilts the stick and dodges in the same frame dodges that way.
        FireDirectionEvent(_move.Direction, new(0, (IsHeld(_up) ? 1 : 0) - (IsHeld(_down) ? 1 : 0)));
        foreach (var (state, controls) in _keyBoardControls)
        {
            foreach (var control in controls)
            {
                if (control.IsDown && !_taken.Contains(control) && !IsClick(control))
                    state.Press(States.HoldDelay);
                else if (control.IsReleased)
                    state.Release();
            }
        }
    }

    protected override void OnRest()
    {
        foreach (var (state, controls) in _keyBoardControls)
        foreach (var control in controls)
            if (control.IsReleased)
                state.Drop();
    }

    private bool IsHeld(InputAction control) => control.Value > 0 && !_taken.Contains(control);

    /// While the pointer shows an arrow, a press clicks on the interface and does not strike.
    private static bool IsClick(InputAction control)
    {
        if (Screen.HidesPointer)
            return false;
        for (var i = 0; i < control.Bindings.Count; i++)
        {
            var key = control.Bindings[i].Key;
            if (!key.IsOnMouse && Current.Input.IsDown(key))
                return false;
        }
        return true;
    }

    /// The resting keys and sticks send one zero direction and then nothing, so that touch sticks are not overwritten.
    private void FireDirectionEvent(Vector2 direction, Vector2 heightControlValue)
    {
        var said = new InputData(direction, heightControlValue, direction.LengthSquared() >= LeastTouch);
        if (said != InputData.Zero || !_isAtRest)
            Input.Value = said;
        _isAtRest = said == InputData.Zero;
    }
}
