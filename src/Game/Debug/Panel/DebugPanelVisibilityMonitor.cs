namespace Korrin.Cheats;

/// Marks reports from games in which the panel was used, so that they can be told from others.
public sealed class DebugPanelVisibilityMonitor(DebugPanel panel) : INeedInitialize, IDisposable
{
    public void Initialize() => panel.VisibilityChanged += Analytics.DebugPanelVisibilityChanged;

    public void Dispose() => panel.VisibilityChanged -= Analytics.DebugPanelVisibilityChanged;
}
