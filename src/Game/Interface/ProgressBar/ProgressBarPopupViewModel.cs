using R3;

namespace Korrin.UI;

/// The progress of the present task.
public sealed class ProgressBarPopupViewModel : PopupViewModelBase
{
    public ReactiveProperty<string> HeaderId { get; } = new("");
    public ReactiveProperty<float> Progress { get; } = new();
    public ReactiveProperty<string> ProgressText { get; } = new("");
    public ReactiveProperty<Color> IconColor { get; } = new(Color.White);
    public ReactiveProperty<Sprite?> IconSprite { get; } = new();
    public INotifyCommand<Color, Color> SetBarGradientColor { get; } = new NotifyCommand<Color, Color>();
    public ReactiveProperty<bool> IsVisible { get; } = new();

    /// Shows a clock that counts down, instead of a bar that fills.
    public ReactiveProperty<bool> IsClockEnabled { get; } = new();
}
