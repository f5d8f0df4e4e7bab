namespace Korrin.Common.Metagame.Core;

/// What decides the first quality level.
public enum QualityDetectionType
{
    PerformanceScore,
    RAM,
    Dynamic,
}
