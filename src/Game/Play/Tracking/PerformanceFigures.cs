namespace Korrin.Session;

/// A key shows how smoothly the game runs, measured from that moment on, and hides it again.
public sealed class PerformanceFigures(IInputManager inputManager, IPerformanceTrackingMonitor performance) : INeedInitialize, IDisposable
{
    private const string ShowAction = "ShowFigures";

    /// Frames a second below which a frame counts as slow, and as very slow.
    private const int Slow = 30;
    private const int VerySlow = 26;

    public void Initialize() => inputManager.States.GetActionState(ShowAction).OnSetState += Switch;

    public void Dispose() => inputManager.States.GetActionState(ShowAction).OnSetState -= Switch;

    private void Switch(string action, ButtonState state, float duration)
    {
        if (state != ButtonState.Press)
            return;
        performance.StartTracking(PerformanceTrackingMonitor.CampaignMissionTracker, Slow, VerySlow);
        performance.IsPerformanceTrackingDataDisplayed.Value ^= true;
    }
}
