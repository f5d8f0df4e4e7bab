namespace Korrin.Infrastructure;

/// One named button.
public sealed class InputActionState(string action)
{
    private double _pressTime;
    private double _holdTime;
    private bool _isLetGo;

    public event SetInputState? OnSetState;

    public string Action => action;
    public ButtonState State { get; private set; }

    /// A blocked button can be released, but not pressed.
    public bool IsBlocked { get; set; }

    /// Calls the listeners every time, also when the state stays the same.
    public void SetState(ButtonState state)
    {
        var now = Clock.RealNow;
        if (state == ButtonState.Press)
            _pressTime = now;
        State = state;
        OnSetState?.Invoke(action, state, (float)(now - _pressTime));
    }

    public void Reset() => SetState(ButtonState.None);

    /// Call it in each frame while the button is held. For a held button the listeners are called again every half delay.
    public void Press(float holdDelay)
    {
        if (_isLetGo || IsBlocked)
            return;
        var now = Clock.RealNow;
        if (State is not (ButtonState.Press or ButtonState.Hold))
        {
            SetState(ButtonState.Press);
            _holdTime = now;
            return;
        }
        if (now <= _holdTime + holdDelay)
            return;
        if (State == ButtonState.Hold)
            _holdTime = now - holdDelay / 2;
        SetState(ButtonState.Hold);
    }

    /// Call it once, when the button is let go.
    public void Release()
    {
        _isLetGo = false;
        if (State is ButtonState.None or ButtonState.Release)
            return;
        if (State == ButtonState.Press)
            SetState(ButtonState.Tap);
        SetState(ButtonState.Release);
    }

    /// Drops a press whose release was not reported, so that the next press counts as a new one.
    public void Drop()
    {
        _isLetGo = false;
        if (State != ButtonState.None)
            Reset();
    }

    /// Treats the button as released until the finger has really left it.
    public void LetGo()
    {
        Release();
        _isLetGo = true;
    }
}
