namespace Korrin.UI;

/// Covers the screen from the start until the game can be played.
public sealed class LoadingPopupView : PopupViewBase<LoadingPopupViewModel>
{
    private const float Aspect = 16f / 9;

    /// How long the bar takes to reach a new value. The time is the same for every distance, so that the bar never lags behind the real
    /// progress. It is measured by the system's clock: while the game loads, an update may take a second, which the game's own clocks do
    /// not count.
    private static readonly TimeSpan GlideTime = TimeSpan.FromSeconds(0.1);

    /// Holds one movement of the bar: a new value replaces it and starts at the bar's present place.
    private readonly CoroutineContainer _progress = new();

    public required UiBox LogoRoot { get; init; }
    public required UiBox ProgressBarRoot { get; init; }
    public required Picture Splash { get; init; }

    /// What is drawn over the splash unless a build has a picture of its own.
    public IReadOnlyList<SceneObject> Painted { get; init; } = [];
    public required Picture Logo { get; init; }
    public required Picture AdditionalLogo { get; init; }
    public required ValueBar ProgressBar { get; init; }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Screen.Resized += FitSplash;
    }

    protected override void OnDisabled()
    {
        Screen.Resized -= FitSplash;
        base.OnDisabled();
    }

    protected override void OnBind(LoadingPopupViewModel model)
    {
        Follow(model.SplashImage, ShowSplash);
        Follow(model.LogoImage, sprite => ShowIfAny(Logo, sprite));
        Follow(model.AdditionalLogoImage, sprite => ShowIfAny(AdditionalLogo, sprite));
        // Offsets are added to the places that the layout has set; each is set only once.
        Follow(model.LogoOffset, offset => LogoRoot.Offset += offset);
        Follow(model.ProgressBarOffset, offset => ProgressBarRoot.Offset += offset);
        Follow(model.AdditionalLogoOffset, offset => AdditionalLogo.Box.Offset += offset);
        Follow(model.AdditionalLogoSize, size => AdditionalLogo.Box.Size = size);
        Obey(model.UpdateProgress, MoveProgress);
    }

    /// Showing and hiding always run to the end, so that the complete action is always called.
    public override void Show(Action? completeAction)
    {
        FitSplash();
        Open(completeAction);
    }

    public override void Hide(Action? completeAction) => Close(completeAction);

    private void ShowSplash(Sprite? sprite)
    {
        if (sprite is null)
            return;
        Splash.Sprite = sprite;
        Splash.Color = Color.White;
        foreach (var painted in Painted)
            painted.IsActive = false;
    }

    private static void ShowIfAny(Picture picture, Sprite? sprite)
    {
        picture.SceneObject.IsActive = sprite is not null;
        picture.Sprite = sprite;
    }

    /// Makes the picture cover the screen at 16:9; the rest lies beyond the screen's edge.
    private void FitSplash()
    {
        var box = Splash.Box;
        var canvas = Get<Canvas>(In.Parents).Size;
        var isWide = Screen.Size.X / Screen.Size.Y >= Aspect;
        box.Anchors = isWide ? new(new(0, 0.5f), new(1, 0.5f)) : new(new(0.5f, 0), new(0.5f, 1));
        box.Growth = isWide ? new(0, canvas.X / Aspect) : new(canvas.Y * Aspect, 0);
    }

    private void MoveProgress(float value, float delayBefore, float delayAfter) => _progress.Start(Glide(value, delayBefore, delayAfter));

    private Routine Glide(float value, float delayBefore, float delayAfter)
    {
        if (delayBefore > 0)
            yield return Wait.Seconds(delayBefore);
        var from = ProgressBar.Value;
        var start = Clock.UtcNow;
        for (var passed = TimeSpan.Zero; passed < GlideTime; passed = Clock.UtcNow - start)
        {
            ProgressBar.Set(float.Lerp(from, value, (float)(passed / GlideTime)));
            yield return Wait.Frame;
        }
        ProgressBar.Set(value);
        // Hidden until now: a slow machine may show the first picture, with an empty bar, all the time.
        ProgressBar.SceneObject.IsActive = true;
        if (delayAfter > 0)
            yield return Wait.Seconds(delayAfter);
    }
}
