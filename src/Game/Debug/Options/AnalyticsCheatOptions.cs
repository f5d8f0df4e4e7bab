/*
 * Reads and overrides the user's sample, keeps a switch for whitelist filtering that others can
 * read through IAnalyticsCheatOptions, and reports a test exception.
 */
namespace Korrin.Cheats;

public sealed class AnalyticsCheatOptions(IUserSampleProvider userSampleProvider, IUserSampleCheatSetter userSampleSetter)
    : LiveCheatOptions,
        IAnalyticsCheatOptions
{
    [CheatOption(CheatCategory.Analytics, "Sample")]
    public int Sample
    {
        get => userSampleProvider.Get();
        set
        {
            userSampleSetter.Set(new(value));
            Announce(nameof(Sample));
        }
    }

    [CheatOption(CheatCategory.Analytics, "Skip Whitelist Filtering", 3)]
    public bool SkipWhitelistFiltering { get; set; }

    /// <summary>
    /// The exception is handed over without being thrown here, so it carries no stack trace of its
    /// own.
    /// </summary>
    [CheatOption(CheatCategory.Analytics, "Log Crash Report Event", 2)]
    public void LogCrashReportEvent() => CrashReportUtility.Notify(new InvalidOperationException("Crash Report Test Exception"));
}
