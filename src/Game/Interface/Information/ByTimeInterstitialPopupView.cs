/*
 * Shows the seconds left as minutes and seconds, and lets a command show or hide the wrapper
 * without closing the popup.
 */
using System.Globalization;
using R3;

namespace Korrin.UI;

/// Counts down to an ad break.
public sealed class ByTimeInterstitialPopupViewModel : PopupViewModelBase
{
    public INotifyCommand<bool> ToggleVisual { get; } = new NotifyCommand<bool>();
    public ReactiveProperty<float> SecondsLeft { get; } = new();
}

public sealed class ByTimeInterstitialPopupView : PopupViewBase<ByTimeInterstitialPopupViewModel>
{
    public required SceneObject Wrapper { get; init; }
    public required Label TimerLabel { get; init; }

    protected override void OnBind(ByTimeInterstitialPopupViewModel model)
    {
        Obey(model.ToggleVisual, isShown => Wrapper.IsActive = isShown);
        // Negative values become 0, because this format prints no minus sign and -5 would read
        // 00:05. Fractions are cut off: 65.9 gives 01:05.
        Follow(
            model.SecondsLeft,
            seconds => TimerLabel.Text = TimeSpan.FromSeconds(Math.Max(seconds, 0)).ToString(@"mm\:ss", CultureInfo.InvariantCulture)
        );
    }
}
