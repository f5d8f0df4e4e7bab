namespace Korrin.UI;

/// The differences between one task's bar and the usual bar of its kind.
public sealed class ProgressBarPopupConfigModifier(LocalizationId? headerText = null)
{
    public LocalizationId? HeaderText { get; private set; } = headerText;
    public Sprite? Icon { get; private set; }
    public Color? Color { get; private set; }
    public Color? BarColor1 { get; private set; }
    public Color? BarColor2 { get; private set; }

    public ProgressBarPopupConfigModifier SetHeaderText(LocalizationId headerText) => With(() => HeaderText = headerText);

    public ProgressBarPopupConfigModifier SetIcon(Sprite icon) => With(() => Icon = icon);

    public ProgressBarPopupConfigModifier SetColor(Color color) => With(() => Color = color);

    public ProgressBarPopupConfigModifier SetBarColor1(Color color) => With(() => BarColor1 = color);

    public ProgressBarPopupConfigModifier SetBarColor2(Color color) => With(() => BarColor2 = color);

    public ProgressBarPopupConfig Merge(ProgressBarPopupConfig config) =>
        new()
        {
            HeaderText = HeaderText ?? config.HeaderText,
            Icon = Icon ?? config.Icon,
            Color = Color ?? config.Color,
            BarColor1 = BarColor1 ?? config.BarColor1,
            BarColor2 = BarColor2 ?? config.BarColor2,
        };

    private ProgressBarPopupConfigModifier With(Action change)
    {
        change();
        return this;
    }
}
