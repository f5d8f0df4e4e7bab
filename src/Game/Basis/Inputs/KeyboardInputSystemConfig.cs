namespace Korrin.Infrastructure;

/// Which of the actions in Input.json do what in the game.
public sealed class KeyboardInputSystemConfig
{
    public IReadOnlyList<KeyboardInputControl> KeyboardControls { get; init; } = [];
    public string MoveAction { get; init; } = "Move";
    public string LookAction { get; init; } = "Look";
    public string UpAction { get; init; } = "Up";
    public string DownAction { get; init; } = "Down";

    public bool IsTravel(string actionId) => KeyboardControls.Any(control => control.IsTravel && control.ActionId == actionId);
}

/// Several controls may press one button of the game.
public sealed record KeyboardInputControl(string ActionId, string InputActionReference)
{
    /// The button only moves the hero from place to place.
    public bool IsTravel { get; init; }
}
