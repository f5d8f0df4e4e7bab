namespace Korrin.UI;

/// The colours of an arena's windows, and the word for its fights.
public sealed record ArenaLook
{
    public Color MainColor { get; init; } = Theme.Amber;
    public Color BackgroundColor { get; init; } = Theme.Panel;
    public Color HeroBackgroundColor { get; init; } = Theme.Raised;

    /// The colours along the progress bar: only the first and the last one count.
    public Gradient? SliderFillGradient { get; init; }

    /// A term.
    public string ProgressLabel { get; init; } = "arena/Act";
}
