namespace Korrin.UI;

/// How the bar looks for one kind of activity.
public sealed record ProgressBarPopupConfig
{
    public Sprite? Icon { get; init; }
    public Color Color { get; init; } = Color.White;
    public Color BarColor1 { get; init; } = Theme.Amber;
    public Color BarColor2 { get; init; } = Theme.Amber;
    public LocalizationId HeaderText { get; init; } = new();
}
