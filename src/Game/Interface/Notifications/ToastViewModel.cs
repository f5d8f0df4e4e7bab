namespace Korrin.UI;

/// The text of all toasts. Set it before showing.
public abstract class ToastViewModel : NotificationViewModelBase
{
    public Color MainColor { get; set; } = Theme.Amber;
    public Color TextColor { get; set; } = Theme.Paper;
    public Sprite? MissionIcon { get; set; }

    /// A term.
    public string NotificationLabel { get; set; } = "";
}

public sealed class TextNotificationViewModel : ToastViewModel;

public sealed class RewardNotificationViewModel : ToastViewModel
{
    public int RewardCount { get; set; }

    /// What there is besides the cash, in words.
    public string More { get; set; } = "";
}

public sealed class ProgressBarNotificationViewModel : ToastViewModel
{
    public int PreviousValue { get; set; }
    public int CurrentValue { get; set; }
    public int MaxValue { get; set; }
    public Gradient? SliderFillGradient { get; set; }
    public Gradient? SliderBackgroundGradient { get; set; }
}
