namespace Korrin.Infrastructure;

/// What the player presses in films, talks and rides, where the hero's own hands rest. While a window stops the game, every key is the window's.
public static class WorldInput
{
    private static bool IsHeard => Clock.Delta > 0;

    public static bool IsPressed(string action) => IsHeard && Input.Action(action).IsPressed;

    /// True when it was pressed. That press then means nothing else, to a hero either whose hands are free.
    public static bool TryTake(string action)
    {
        if (!IsPressed(action))
            return false;
        foreach (var binding in Input.Action(action).Bindings)
            if (Input.IsPressed(binding.Key))
                Input.Take(binding.Key);
        return true;
    }

    public static Vector2 Direction(string action) => IsHeard ? Input.Action(action).Direction : default;
}
