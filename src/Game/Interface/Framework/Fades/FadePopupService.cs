namespace Korrin.UI;

public sealed class FadePopupService(IWindowProvider windowProvider, IUINavigator uiNavigator) : IFadePopupService
{
    private FadePopupViewModel? _fadePopupViewModel;

    private FadePopupViewModel Model => _fadePopupViewModel ??= windowProvider.GetPopup<FadePopupViewModel>(asSingle: true);

    public bool IsShown => _fadePopupViewModel is { IsShown: true };

    public Task ShowAsync() => Darken(_fadePopupViewModel = uiNavigator.Show<FadePopupViewModel>(asSingle: true));

    /// Waits while another window has stopped the game: in the dark the player could not close that window.
    public async Task ShowAsync(float minimalDuration)
    {
        await Wait.Until(() => Clock.Scale > 0);
        var completeTime = Clock.Now + minimalDuration;
        Model.Show.Execute(null);
        await Darken(Model);
        await Wait.Until(() => Clock.Now > completeTime || Clock.Scale <= 0);
    }

    public Task HideAsync(float minimalDuration = 0) => Run(Model.Hide, minimalDuration);

    public async Task ShowWithDelayAsync(float delay, float minimalDuration, CancellationToken cancellationToken = default)
    {
        await Delay(delay, cancellationToken);
        await ShowAsync(minimalDuration);
    }

    public async Task HideWithDelayAsync(float delay, float minimalDuration, CancellationToken cancellationToken = default)
    {
        await Delay(delay, cancellationToken);
        await HideAsync(minimalDuration);
    }

    public void HideImmediately() => Model.Hide.Execute(null);

    private static async Task Darken(FadePopupViewModel model)
    {
        var isDark = false;
        model.OnFadeAnimationFinish.AddListener(Finish);
        model.MakeVisible.Execute();
        await Wait.Until(() => isDark);

        void Finish()
        {
            isDark = true;
            model.OnFadeAnimationFinish.RemoveListener(Finish);
        }
    }

    private static async Task Run(INotifyCommand<Action?> command, float minimalDuration)
    {
        var isDone = false;
        var completeTime = Clock.Now + minimalDuration;
        command.Execute(() => isDone = true);
        await Wait.Until(() => isDone && Clock.Now > completeTime);
    }

    private static async Task Delay(float seconds, CancellationToken token) =>
        await Wait.Seconds((int)(seconds * 1000) / 1000f).Unless(token);
}
