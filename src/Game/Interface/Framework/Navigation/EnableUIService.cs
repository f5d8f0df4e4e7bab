namespace Korrin.UI;

/// Shows or hides the whole interface at once.
public interface IEnableUIService
{
    void SetUIEnabled(bool isEnabled);
}

public sealed class EnableUIService(
    [Named(UIInstaller.ScreensParentId)] Transform screens,
    [Named(UIInstaller.PopupParentId)] Transform popups,
    [Named(UIInstaller.NotificationsParentId)] Transform notifications
) : IEnableUIService, ITick
{
    private readonly UiGroup[] _canvases = [screens.Get<UiGroup>(), popups.Get<UiGroup>(), notifications.Get<UiGroup>(In.Parents)];

    private bool _isEnabled = true;

    /// Shows the interface again when the game is paused: the code that hid it waits for game time to pass, and the player needs a button
    /// to continue.
    public void Tick()
    {
        if (!_isEnabled && Clock.Scale == 0)
            SetUIEnabled(true);
    }

    public void SetUIEnabled(bool isEnabled)
    {
        _isEnabled = isEnabled;
        foreach (var canvas in _canvases)
            canvas.SetActive(isEnabled);
    }
}
