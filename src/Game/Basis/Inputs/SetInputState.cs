namespace Korrin.Infrastructure;

/// Hears what a button does; the duration are real seconds since it was pressed.
public delegate void SetInputState(string action, ButtonState state, float duration);
