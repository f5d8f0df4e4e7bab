/*
 * Binds the progress popup's view model to a bar and a clock, which show the same progress in two
 * ways. Both are kept up to date whichever is visible, so IsClockEnabled only has to swap them and
 * may change at any moment.
 */
namespace Korrin.UI;

public sealed class ProgressBarPopupView : PopupViewBase<ProgressBarPopupViewModel>
{
    /// The panel with all parts. Scenes show and hide the window itself.
    public required SceneObject Panel { get; init; }
    public required LocalizedLabel HeaderLocalization { get; init; }
    public required Picture Icon { get; init; }
    public required FillImageComponent FillImageComponent { get; init; }
    public required Label ProgressLabel { get; init; }
    public required Label ClockProgressLabel { get; init; }
    public required SceneObject SliderProgress { get; init; }
    public required SceneObject ClockProgress { get; init; }
    public required Picture ClockIcon { get; init; }

    protected override void OnBind(ProgressBarPopupViewModel model)
    {
        Follow(model.HeaderId, HeaderLocalization.SetTermOrRawText);
        Follow(
            model.Progress,
            progress =>
            {
                FillImageComponent.SetProgress(progress);
                // The clock runs down while the bar fills: progress 0.25 leaves 0.75 of the icon.
                // Clamping keeps the fill at 0 when progress passes 1.
                ClockIcon.Fill = (1 - progress).Clamped01;
            }
        );
        Follow(model.ProgressText, text => ProgressLabel.Text = ClockProgressLabel.Text = text);
        Follow(model.IconColor, color => Icon.Color = color);
        Follow(model.IconSprite, sprite => Icon.Sprite = sprite);
        Obey(model.SetBarGradientColor, FillImageComponent.SetBarGradient);
        Follow(model.IsVisible, isVisible => Panel.IsActive = isVisible);
        Follow(
            model.IsClockEnabled,
            isClock =>
            {
                // The two flags are opposites, so one display is active after each change.
                SliderProgress.IsActive = !isClock;
                ClockProgress.IsActive = isClock;
            }
        );
    }
}
