/*
 * Switches three groups together: those on the screens and popups parents, and the one found from
 * the notifications parent upwards.
 */
namespace Korrin.UI;

/// Shows or hides the whole interface at once.
public interface IEnableUIService
{
    void SetUIEnabled(bool isEnabled);
}

public sealed class EnableUIService(
    [Named(UIInstaller.ScreensParentId)] Transform screens, [Named(UIInstaller.PopupParentId)] Transform popups, [Named(UIInstaller.NotificationsParentId)] Transform notifications)
    : IEnableUIService
{
    /// <summary>
    /// Looked up once, when the service is made, so the groups must exist by then.
    /// </summary>
    private readonly UiGroup[] _canvases = [screens.Get<UiGroup>(), popups.Get<UiGroup>(), notifications.Get<UiGroup>(In.Parents)];

    public void SetUIEnabled(bool isEnabled)
    {
        foreach (var canvas in _canvases) canvas.SetActive(isEnabled);
    }
}
