using Newtonsoft.Json;

namespace Korrin.Infrastructure;

/// Versions of the game, as saved games hold them: "0.2.0".
public static class GameVersion
{
    public static string Current { get; } = typeof(GameVersion).Assembly.GetName().Version!.ToString(3);

    /// Reads a version; null for a text that is none.
    public static Version? Read(string? text) => Version.TryParse(text, out var version) ? version : null;

    public static bool IsNewer(Version? version) => version > Read(Current);

    /// Finds the version alone, because a newer version may have written the rest in its own way.
    public static Version? SavedBy(string game)
    {
        try
        {
            using var reader = new JsonTextReader(new StringReader(game));
            while (reader.Read())
                if (reader is { Depth: 1, TokenType: JsonToken.PropertyName, Value: nameof(GameState.ClientVersion) })
                    return Read(reader.ReadAsString());
        }
        catch (JsonException) { } // the text is damaged before its version
        return null;
    }
}
