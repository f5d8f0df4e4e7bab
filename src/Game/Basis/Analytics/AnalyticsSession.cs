namespace Korrin;

/// Counts how often the game was started on this machine.
public static class AnalyticsSession
{
    private const string CountKey = "SessionCount";

    public static int Count => Preferences.Get(CountKey, 0);
    public static bool IsFirst => Count <= 1;

    public static void Begin() => Preferences.Set(CountKey, Count + 1);
}
