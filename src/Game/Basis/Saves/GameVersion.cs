namespace Korrin.Infrastructure;

/// Versions of the game, as saved games hold them: "0.2.0".
public static class GameVersion
{
    public static string Current { get; } = typeof(GameVersion).Assembly.GetName().Version!.ToString(3);

    /// None for a text that is no version.
    public static Version? Read(string? text) => Version.TryParse(text, out var version) ? version : null;
}
