namespace Korrin.Units.CoreUnit;

/// Fired to change the button with which the hero looks for interesting objects nearby.
public sealed record HighlightLaunchResponseSignal(HighlightType Response);

public enum HighlightType
{
    /// The button lights up, because there is something to find.
    OnHighlightIcon = 0,

    /// The button starts to pulse.
    PlayHighlightedAnimation = 1,
    StopHighlightedAnimation = 2,
    OffHighlightIcon = 3,
}
