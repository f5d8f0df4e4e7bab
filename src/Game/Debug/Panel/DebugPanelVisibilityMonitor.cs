namespace Korrin.Cheats;

/// Marks reports from games in which the panel was used.
public sealed class DebugPanelVisibilityMonitor(DebugPanel panel) : INeedInitialize, IDisposable
{
    public void Initialize() => panel.VisibilityChanged += Analytics.DebugPanelVisibilityChanged;

    public void Dispose() => panel.VisibilityChanged -= Analytics.DebugPanelVisibilityChanged;
}
