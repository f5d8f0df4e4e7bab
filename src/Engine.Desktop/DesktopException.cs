namespace Engine.Desktop;

/// Something that the game cannot do without is missing on this computer. The message is meant for the player.
public sealed class DesktopException(string message) : Exception(message);
