namespace Korrin.Infrastructure;

/// All buttons that have been asked for, by name.
public sealed class InputStates(float holdDelay)
{
    /// Raised before the button's own listeners are called.
    public event SetInputState? OnSetState;
    public event Action? OnAddState;

    public float HoldDelay => holdDelay;
    public Dictionary<string, InputActionState> Inputs { get; } = [];

    public InputActionState GetActionState(string action)
    {
        if (Inputs.TryGetValue(action, out var known))
            return known;
        var added = new InputActionState(action);
        added.OnSetState += SetState;
        Inputs.Add(action, added);
        OnAddState?.Invoke();
        return added;
    }

    /// Resets every button when switched off.
    public void SetActive(bool state)
    {
        if (state)
            return;
        foreach (var input in Inputs.Values.ToArray())
            input.Reset();
    }

    public void SetState(string action, ButtonState state, float duration) => OnSetState?.Invoke(action, state, duration);
}
