/*
 * Darkens and lightens the screen with two popups: one for general fades, and one for mission
 * scenes, which the missions share. Most methods send a command to a popup's model and then wait
 * until the fade has ended and the least time has passed. That time counts from when the fade is
 * ordered, so it includes the fade.
 */
namespace Korrin.UI;

public sealed class FadePopupService(IWindowProvider windowProvider, IUINavigator uiNavigator) : IFadePopupService
{
    /// <summary>
    /// Missions that want the dark now, compared by reference. With A and B in it, a call with
    /// false for A leaves the screen dark until B is removed too.
    /// </summary>
    private readonly HashSet<object> _darkMissions = new(ReferenceEqualityComparer.Instance);
    private FadePopupViewModel? _fadePopupViewModel;
    private CinematicFadePopupModel? _cinematicFade;

    private FadePopupViewModel Model => _fadePopupViewModel ??= windowProvider.GetPopup<FadePopupViewModel>(asSingle: true);

    /// <summary>
    /// Reads the fields and not Model, so that asking does not fetch a popup.
    /// </summary>
    public bool IsShown => _fadePopupViewModel is { IsShown: true } || _cinematicFade is { IsDark: true };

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

    /// <summary>
    /// The token covers the delay only: once the fade has been ordered, cancelling does not stop
    /// it.
    /// </summary>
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

    public async Task SetMissionDarkAsync(bool isDark, float minimalDuration, object mission)
    {
        if (isDark)
        {
            // Entered before the wait, so that a call with false during it can take the mission
            // out again and the count below sees that.
            _darkMissions.Add(mission);
            await Wait.Until(() => Clock.Scale > 0);
        }
        else
            _darkMissions.Remove(mission);
        var completeTime = Clock.Now + minimalDuration;
        // The mission may have ended during the wait.
        var type = _darkMissions.Count > 0 ? ScreenShowType.ShowAndMakeVisible : ScreenShowType.MakeInvisible;
        var fade = _cinematicFade ??= windowProvider.GetPopup<CinematicFadePopupModel>(asSingle: true);
        ScreenHelper.SetActiveScreen(windowProvider, new(type, UIScreenType.FadeScreen));
        await Wait.Until(() => !fade.IsFading && (Clock.Now > completeTime || Clock.Scale <= 0));
    }

    private static async Task Darken(FadePopupViewModel model)
    {
        var isDark = false;
        // Listens before MakeVisible, because the popup may report the end within that call.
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
        // With a fade of 0.35 s and a minimum of 0.5 s this ends after 0.5 s; with a minimum of 0
        // the fade decides.
        await Wait.Until(() => isDone && Clock.Now > completeTime);
    }

    /// <summary>
    /// Cuts the delay to whole milliseconds: 0.2509 becomes 250 / 1000 = 0.25.
    /// </summary>
    private static async Task Delay(float seconds, CancellationToken token) =>
        await Wait.Seconds((int)(seconds * 1000) / 1000f).Unless(token);
}
