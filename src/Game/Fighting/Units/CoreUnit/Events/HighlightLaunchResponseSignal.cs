namespace Korrin.Units.CoreUnit;

public sealed record HighlightLaunchResponseSignal(HighlightType Response);

public enum HighlightType
{
    OnHighlightIcon = 0,
    PlayHighlightedAnimation = 1,
    StopHighlightedAnimation = 2,
    OffHighlightIcon = 3,
}
