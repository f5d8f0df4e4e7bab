/*
 * Keeps two sections of crash report metadata up to date, one for the characters in play and one
 * for free play. Both public methods build a complete set of entries and pass it to Replace, which
 * swaps out the section of that name.
 */
using System.Globalization;

namespace Korrin;

/// Writes into the crash reports what the player was doing.
public interface ICrashReportMetadataService
{
    void LogPlayerStatus(string previous, string previousSkin, string current, string currentSkin);
    void LogFreePlayStatus(bool isFreePlay, DateTime lastFreePlayEnter);
}

/// <summary>
/// Holds no state of its own; what was logged last lives in CrashReportUtility.
/// </summary>
public sealed class CrashReportMetadataService : ICrashReportMetadataService
{
    private const string EnvironmentKey = "Environment";
    private const string PlayerStatusKey = "Player Status";
    private const string FreePlayStatusKey = "FreePlay Status";

    public void LogPlayerStatus(string previous, string previousSkin, string current, string currentSkin) =>
        Replace(
            PlayerStatusKey,
            new Dictionary<string, string>
            {
                ["Previous"] = previous,
                ["Previous Skin"] = previousSkin,
                ["Current"] = current,
                ["Current Skin"] = currentSkin,
            }
        );

    /// <summary>
    /// The time is written in the invariant culture, month first and with seconds, so that reports
    /// read alike whatever the machine's language.
    /// </summary>
    public void LogFreePlayStatus(bool isFreePlay, DateTime lastFreePlayEnter) =>
        Replace(
            FreePlayStatusKey,
            new Dictionary<string, string>
            {
                ["Free Play Status"] = isFreePlay.ToString(),
                ["Last Free Play Enter"] = lastFreePlayEnter.ToString("G", CultureInfo.InvariantCulture),
            }
        );

    private static void Replace(string key, Dictionary<string, string> status)
    {
        // Clearing comes first, so that no entry of the previous status can remain beside the new
        // ones.
        CrashReportUtility.ClearMetadata(EnvironmentKey, key);
        CrashReportUtility.AddMetadata(EnvironmentKey, key, status);
    }
}
