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

    /// Whatever presses it, a blocked button stays as it is.
    public bool IsBlocked { get; set; }

    /// Told every time, also when it stays the same.
    public void SetState(ButtonState state)
    {
        var now = Clock.RealNow;
        if (state == ButtonState.Press)
            _pressTime = now;
        State = state;
        OnSetState?.Invoke(action, state, (float)(now - _pressTime));
    }

    public void Reset() => SetState(ButtonState.None);

    /// Each frame while it is held: held is told again every half delay.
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

    /// Once, when it is let go.
    public void Release()
    {
        _isLetGo = false;
        if (State is ButtonState.None or ButtonState.Release)
            return;
        if (State == ButtonState.Press)
            SetState(ButtonState.Tap);
        SetState(ButtonState.Release);
    }

    /// Let go while nobody listened: the next press is a new one.
    public void Drop()
    {
        _isLetGo = false;
        if (State != ButtonState.None)
            Reset();
    }

    /// As if the finger had left it: until it really does, the button is dead.
    public void LetGo()
    {
        Release();
        _isLetGo = true;
    }
}
