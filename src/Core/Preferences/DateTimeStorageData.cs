using System.Globalization;

namespace DefaultUtils;

/// A date among the preferences, kept as text that restores whether the time was local or universal.
public sealed class DateTimeStorageData(string key, bool autoSave = true, DateTime defaultValue = default)
    : StorageData<DateTime>(key, autoSave, defaultValue)
{
    private const string RoundTrip = "o";

    protected override DateTime Read() =>
        DateTime.TryParseExact(
            Current.Preferences.Get(Key, ""),
            RoundTrip,
            CultureInfo.InvariantCulture,
            DateTimeStyles.RoundtripKind,
            out var date
        )
            ? date
            : DefaultValue;

    protected override void Write(DateTime value) => Current.Preferences.Set(Key, value.ToString(RoundTrip, CultureInfo.InvariantCulture));
}
