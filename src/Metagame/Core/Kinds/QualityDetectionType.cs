namespace Korrin.Common.Metagame.Core;

/// What decides the first quality level.
public enum QualityDetectionType
{
    PerformanceScore,
    RAM,

    /// The performance score; later the quality rises and falls with the speed of the pictures.
    Dynamic,
}
