namespace DefaultUtils;

/// How much a build says in its log.
public sealed class DebugConfigurations : Asset
{
    /// Lines below this are dropped.
    public LogLevel AllowedLogType { get; init; }
}
