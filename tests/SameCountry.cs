using System.Runtime.CompilerServices;

/// The city begins at the hour of the player's own clock, and speaks the player's language. For tests both are the same in all countries,
/// where the system takes them from these variables.
internal static class SameCountry
{
    [ModuleInitializer]
    internal static void Set()
    {
        Environment.SetEnvironmentVariable("LC_ALL", "en_US.UTF-8");
        Environment.SetEnvironmentVariable("TZ", "UTC");
        TimeZoneInfo.ClearCachedData();
    }
}
