using Korrin.Session;
using Korrin.UI;

namespace Korrin.Missions;

/// Shows the clock of deliveries for the last seconds of a race, which otherwise has only a small one beside the rings.
public sealed class FinalCountdown(ISignalObserver signals)
{
    private bool _isShown;

    public void Follow(float secondsLeft)
    {
        if (_isShown || secondsLeft > TimerPopupView.WarningSeconds)
            return;
        _isShown = true;
        signals.Fire(new SetActiveTimerPopupSignal(true, secondsLeft));
    }

    public void Hide()
    {
        if (_isShown)
            signals.Fire(new SetActiveTimerPopupSignal(false, 0));
        _isShown = false;
    }
}
