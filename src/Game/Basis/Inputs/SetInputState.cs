namespace Korrin.Infrastructure;

/// Called when a button changes its state. The duration is in real seconds since the press.
public delegate void SetInputState(string action, ButtonState state, float duration);
