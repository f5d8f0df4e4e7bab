namespace Korrin.UI;

/// The colours of an arena's windows, and what it calls its fights.
public sealed record ArenaLook
{
    public Color MainColor { get; init; } = Theme.Amber;
    public Color BackgroundColor { get; init; } = Theme.Panel;
    public Color HeroBackgroundColor { get; init; } = Theme.Raised;

    /// Along the way through the show: the first and the last colour count.
    public Gradient? SliderFillGradient { get; init; }

    /// A term.
    public string ProgressLabel { get; init; } = "arena/Act";
}
