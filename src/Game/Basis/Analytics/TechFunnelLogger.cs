using System.Diagnostics;
using System.Globalization;

namespace Korrin;

/// One line in the log for each milestone of the start: how long it took to get there, and how much memory is left.
public static class TechFunnelLogger
{
    private const string ConfigPath = "Settings/TechFunnel";

    private static readonly HashSet<string> FiredSingleEvents = [];
    private static readonly DateTime ProcessStart = Process.GetCurrentProcess().StartTime.ToUniversalTime();
    private static bool? _isEnabled;

    private static bool IsEnabled => _isEnabled ??= Assets.Find<TechFunnelLoggerConfig>(ConfigPath)?.IsEnabled ?? false;

    /// Since the process began.
    public static int RealtimeSinceStartupMs => (int)Math.Round((DateTime.UtcNow - ProcessStart).TotalMilliseconds);

    public static void WriteEvent(string eventName)
    {
        if (IsEnabled)
            DevLogs.Log(
                string.Create(
                    CultureInfo.InvariantCulture,
                    $"[TechFunnelLogger]: TF.{eventName}=({RealtimeSinceStartupMs}, {Device.FreeMemory})"
                )
            );
    }

    /// Writes each event only the first time in a run.
    public static void WriteEventOnes(string eventName)
    {
        if (IsEnabled && FiredSingleEvents.Add(eventName))
            WriteEvent(eventName);
    }
}
