using Korrin.Session;
using Korrin.UI;

namespace Korrin.Missions;

/// Shows the clock of deliveries for the last seconds of a race, which otherwise has only a small one beside the rings.
public sealed class FinalCountdown(ISignalObserver signals)
{
    public bool IsShown { get; private set; }

    public void Follow(float secondsLeft)
    {
        if (IsShown || secondsLeft > TimerPopupView.WarningSeconds)
            return;
        IsShown = true;
        signals.Fire(new SetActiveTimerPopupSignal(true, secondsLeft));
    }

    public void Hide()
    {
        if (IsShown)
            signals.Fire(new SetActiveTimerPopupSignal(false, 0));
        IsShown = false;
    }
}
