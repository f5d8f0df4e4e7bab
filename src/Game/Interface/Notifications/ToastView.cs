namespace Korrin.UI;

/// Fades in, stays and fades out. Each kind adds its own steps between.
public abstract class ToastView<T> : NotificationViewBase<T>
    where T : ToastViewModel
{
    private Tween _mainSequence;

    public required Picture MissionIcon { get; init; }
    public List<UiGraphic> ColoredImages { get; init; } = [];
    public required LocalizedLabel NotificationLabelLocalize { get; init; }
    public List<Label> ColoredTexts { get; init; } = [];
    public StackLayout? HorizontalLayoutGroup { get; init; }

    protected UiGroup Fader => CanvasGroup ?? Get<UiGroup>();

    protected override void OnBind(T model) => Obey(model.ShowNotification, ShowNotification);

    /// The steps between fading in and fading out.
    protected abstract Tween Play(T model);

    protected virtual Tween Leave() => Fade(0);

    protected Tween Fade(float alpha) => Tween.Fade(Fader, alpha, FadeTime);

    protected override void OnGone()
    {
        _mainSequence.Stop();
        base.OnGone();
    }

    private void ShowNotification()
    {
        var model = ViewModel!;
        foreach (var image in ColoredImages)
            image.Color = model.MainColor;
        foreach (var text in ColoredTexts)
            text.Color = model.TextColor;
        MissionIcon.Sprite = model.MissionIcon;
        NotificationLabelLocalize.SetTermOrRawText(model.NotificationLabel);
        HorizontalLayoutGroup?.LayOut();

        _mainSequence.Stop();
        Fader.Alpha = 0;
        _mainSequence = Tween.InTurn(Play(model), Tween.Pause(ActiveDurationTime), Leave(), Tween.Call(model.NotificationHidden.Execute));
    }
}

public sealed class TextNotificationView : ToastView<TextNotificationViewModel>
{
    protected override Tween Play(TextNotificationViewModel model) => Fade(1);
}
