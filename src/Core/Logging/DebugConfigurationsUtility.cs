namespace DefaultUtils;

/// Sets the log's filter from a document, if there is one.
public static class DebugConfigurationsUtility
{
    private const string DocumentPath = "DebugConfigurations";

    /// Reads how much to log. To be called once, before the first scene is loaded.
    public static void LoadConfig()
    {
        if (Current.Assets.Find<DebugConfigurations>(DocumentPath) is { } config)
            SetLogType(config.AllowedLogType);
    }

    public static void SetLogType(LogLevel allowedLogType) => Log.Lowest = allowedLogType;
}
