using System.Globalization;

namespace Korrin.Showroom;

/// Stores the virtual clock, so that it continues from the last session. Otherwise the saved game would be in the future, and all waiting
/// times would be over.
internal static class SavedClock
{
    private const string Key = "Showroom.Clock";

    public static DateTime Read(IValueStore? savedGame) =>
        savedGame?.Read(Key) is { } moment
            ? DateTime.Parse(moment, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind)
            : new HostSettings().StartsAt;

    public static void Write(IValueStore? savedGame) => savedGame?.Write(Key, Clock.UtcNow.ToString("O"));
}
