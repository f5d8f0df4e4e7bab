namespace Korrin.Infrastructure;

/// The player's input in cutscenes, talks and rides, where the hero's own buttons are off. While a window pauses the game, every key
/// belongs to the window.
public static class WorldInput
{
    private static bool IsHeard => Clock.Delta > 0;

    public static bool IsPressed(string action) => IsHeard && Input.Action(action).IsPressed;

    /// True when the button was pressed. The press then does nothing else, also for a hero who could act on it.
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
