namespace Korrin.Infrastructure;

/// What the player presses in films, talks and rides, where the hero's own hands rest. While a window stops the game, every key is the window's.
public static class WorldInput
{
    private static bool IsHeard => Clock.Delta > 0;

    public static bool IsPressed(string action) => IsHeard && Input.Action(action).IsPressed;

    public static Vector2 Direction(string action) => IsHeard ? Input.Action(action).Direction : default;
}
