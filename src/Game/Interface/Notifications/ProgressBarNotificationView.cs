using System.Globalization;

namespace Korrin.UI;

/// Counts the number up; the bar takes a little longer.
public sealed class ProgressBarNotificationView : ToastView<ProgressBarNotificationViewModel>
{
    private const float CountSeconds = 0.7f;
    private const float BarSeconds = 0.9f;

    public required Label ProgressText { get; init; }
    public required Picture SliderFill { get; init; }
    public required Picture SliderBackground { get; init; }

    protected override Tween Play(ProgressBarNotificationViewModel model)
    {
        ProgressText.Text = Written(model.PreviousValue);
        SliderFill.Gradient = model.SliderFillGradient;
        SliderBackground.Gradient = model.SliderBackgroundGradient;
        SliderFill.Fill = ShareOf(model.PreviousValue);
        return Tween.InTurn(
            Fade(1),
            Tween.Together(
                ProgressText.CounterTween(model.PreviousValue, model.CurrentValue, CountSeconds, Written),
                Tween.Fill(SliderFill, ShareOf(model.CurrentValue), BarSeconds)
            )
        );

        string Written(int value) => string.Create(CultureInfo.InvariantCulture, $"{value}/{model.MaxValue}");
        float ShareOf(int value) => model.MaxValue > 0 ? (float)value / model.MaxValue : 0;
    }
}
