using System.Runtime.CompilerServices;

/// The city begins at the hour of the player's own clock. For tests it begins at the same hour in all countries. Windows has no such variable.
internal static class SameHour
{
    [ModuleInitializer]
    internal static void Set()
    {
        Environment.SetEnvironmentVariable("TZ", "UTC");
        TimeZoneInfo.ClearCachedData();
    }
}
