namespace Korrin.Infrastructure;

/// How the player steers.
public enum InputType
{
    KEYBOARD = 0,
    TOUCHSCREEN = 1,
}
