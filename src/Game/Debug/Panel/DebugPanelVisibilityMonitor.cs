namespace Korrin.Cheats;

/// Reports from games in which somebody has cheated can be told from others.
public sealed class DebugPanelVisibilityMonitor(DebugPanel panel) : INeedInitialize, IDisposable
{
    public void Initialize() => panel.VisibilityChanged += Analytics.DebugPanelVisibilityChanged;

    public void Dispose() => panel.VisibilityChanged -= Analytics.DebugPanelVisibilityChanged;
}
