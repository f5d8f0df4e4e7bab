using System.Globalization;

namespace Korrin.Showroom;

/// A virtual clock goes on from where the seat was left. Begun anew, it would find the saved game in the future, and all waiting over.
internal static class SavedClock
{
    private const string Key = "Showroom.Clock";

    public static DateTime Read(IValueStore? savedGame) =>
        savedGame?.Read(Key) is { } moment
            ? DateTime.Parse(moment, CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind)
            : new HostSettings().StartsAt;

    public static void Write(IValueStore? savedGame) => savedGame?.Write(Key, Clock.UtcNow.ToString("O"));
}
