/*
 * Passes breadcrumbs, metadata and handled exceptions on to the crash reporter in Outside.Crashes,
 * which is looked up at each use.
 */
namespace DefaultUtils;

/// Adds the player's steps, facts and handled errors to the crash reports.
public static class CrashReportUtility
{
    private static ICrashReports Reports => Outside.Crashes;

    /// <summary>
    /// Everything becomes one line of text: type Log, message Opened and metadata level = 3 give
    /// "Log: Opened ([level, 3])".
    /// </summary>
    public static void LeaveBreadcrumb(
        string message,
        IReadOnlyDictionary<string, object?>? metadata = null,
        BreadcrumbType type = BreadcrumbType.Manual
    ) => Reports.Note(metadata is null ? $"{type}: {message}" : $"{type}: {message} ({string.Join(", ", metadata)})");

    public static void MarkLaunchCompleted() => LeaveBreadcrumb("Launch completed", type: BreadcrumbType.State);

    /// Reports an error that was handled.
    public static void Notify(Exception exception) => Reports.Report(exception);

    /// <summary>
    /// Sets the pairs one by one; an empty dictionary does nothing.
    /// </summary>
    public static void AddMetadata(string section, IReadOnlyDictionary<string, object?> metadata)
    {
        foreach (var (key, value) in metadata)
            Reports.Set(section, key, value);
    }

    public static void AddMetadata(string section, string key, object? value) => Reports.Set(section, key, value);

    public static void ClearMetadata(string section) => Reports.Clear(section);

    /// <summary>
    /// Removes a single fact by setting it to null, leaving the section's other keys alone.
    /// </summary>
    public static void ClearMetadata(string section, string key) => Reports.Set(section, key, null);
}
