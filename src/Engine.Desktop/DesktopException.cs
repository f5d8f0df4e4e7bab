namespace Engine.Desktop;

/// A part that the game needs is missing on this computer. The message is for the player.
public sealed class DesktopException(string message) : Exception(message);
