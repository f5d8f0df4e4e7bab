namespace Korrin.Common.Metagame.Core;

public enum QualityLevel
{
    ExtraLow = -1,
    Low,
    Medium,
    High,
}
