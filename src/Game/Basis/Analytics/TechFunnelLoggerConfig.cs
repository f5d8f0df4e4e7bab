namespace Korrin;

/// Whether the milestones of the start are written down.
public sealed class TechFunnelLoggerConfig : Asset
{
    public bool IsEnabled { get; init; }
}
