/*
 * Plays a blink over the whole screen on command. The view turns each config into settings for the
 * effect and starts it, and drops a request that may not interrupt while another blink runs.
 */
namespace Korrin.UI;

/// Makes the whole screen blink.
public sealed class VignettePopupViewModel : PopupViewModelBase
{
    public INotifyCommand<VignetteBlinkConfig> Blink { get; } = new NotifyCommand<VignetteBlinkConfig>();
}

public sealed class VignettePopupView : PopupViewBase<VignettePopupViewModel>
{
    public required BlinkScreenEffect Effect { get; init; }

    protected override void OnBind(VignettePopupViewModel model) => Obey(model.Blink, Blink);

    private void Blink(VignetteBlinkConfig config)
    {
        var stops = config.InterruptPreviousBlink;
        // While a blink runs that must not be interrupted, it keeps its own settings.
        if (Effect.IsBlinking && !stops)
            return;
        // No image is named here, so the effect blinks its BlinkBG.
        Effect.Settings = new()
        {
            ShowColor = config.ShowColor,
            HideColor = config.HideColor,
            Curve = config.Curve,
            Duration = config.Duration,
            ImageAlwaysActive = config.ImageAlwaysActive,
            StopActiveAction = stops,
        };
        // Assigning Settings does not touch the effect's own Loop flag, which decides about
        // repeating, so it is set separately.
        Effect.Loop = config.Loop;
        Effect.Blink();
    }
}
