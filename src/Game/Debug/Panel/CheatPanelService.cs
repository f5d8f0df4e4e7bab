using Korrin.UI;

namespace Korrin.Cheats;

/// Reports when the panel opens and closes. The button that opens the panel is shown in the settings and on the loading screen, and
/// everywhere once the panel was opened.
public sealed class CheatPanelService(DebugPanel panel, IViewNavigationTrackingService viewNavigationTrackingService)
    : ICheatPanelService,
        IInitialize,
        ITick,
        IDisposable
{
    private static readonly string[] ViewsWithTrigger = ["SettingsPopupViewMediator", "LoadingScreenViewMediator"];

    private bool _isPanelTriggerEnabled;
    private bool _isPanelWasOpenedAtLeastOnce;

    public event Action<bool>? VisibilityChanged;

    public bool IsVisible => panel.IsVisible;

    public void Initialize()
    {
        panel.VisibilityChanged += OnVisibilityChanged;
        EnablePanelTrigger(false);
        panel.Open();
    }

    public void Dispose() => panel.VisibilityChanged -= OnVisibilityChanged;

    public void Tick()
    {
        if (_isPanelWasOpenedAtLeastOnce || !panel.IsOffered)
            return;
        var isWanted = ViewsWithTrigger.Contains(viewNavigationTrackingService.CurrentViewName);
        if (isWanted != _isPanelTriggerEnabled)
            EnablePanelTrigger(isWanted);
    }

    private void EnablePanelTrigger(bool enable)
    {
        panel.EnableTrigger(enable);
        _isPanelTriggerEnabled = enable;
    }

    private void OnVisibilityChanged(bool isVisible)
    {
        VisibilityChanged?.Invoke(isVisible);
        if (!isVisible)
            return;
        _isPanelWasOpenedAtLeastOnce = true;
        EnablePanelTrigger(true);
    }
}
