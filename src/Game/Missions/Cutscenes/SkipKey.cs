using Korrin.UI;

namespace Korrin.Missions;

/// The interaction button, while it skips what is shown. Once it does, the screen says so for a while, if it pays to press it,
/// and again to whoever presses anything.
public sealed class SkipKey : IDisposable
{
    private const string Action = "Interaction";

    /// Seconds for which the key is shown, also while the world waits, and from which on it pays to press it.
    private const float Told = 4;
    private const float Long = 5;

    /// Seconds from one press to the next of somebody who still taps for what was before.
    private const float Hurry = 0.4f;

    /// Seconds at the beginning in which a press was meant for whoever stands there: many a film begins as one runs up to somebody.
    /// The screen answers it with the key that skips, and a press after that was read counts.
    private const float Surprise = 1.5f;
    private const float Read = 0.8f;

    private readonly SkipPopupViewModel _popup;
    private readonly double _began = Clock.RealNow;
    private readonly bool _isLong;
    private double _lastPress = Clock.RealNow;
    private double _toldUntil = Clock.RealNow + Surprise + Told;
    private bool _isTold;
    private double _asked = double.PositiveInfinity;

    /// Begins with what is shown, which lasts so many seconds.
    public SkipKey(IWindowProvider windowProvider, float duration)
    {
        _popup = windowProvider.GetPopup<SkipPopupViewModel>(asSingle: true);
        _isLong = duration >= Long;
    }

    /// True when the player wants no more of it; to be asked in every frame.
    public bool IsPressed()
    {
        var now = Clock.RealNow;
        var counts = Math.Min(_began + Surprise, _asked + Read);
        if (Current.Input.IsAnyDown)
            _toldUntil = Math.Max(_toldUntil, now + Told);
        Tell(_isLong && now > Math.Min(counts, _asked) && now < _toldUntil);
        if (!WorldInput.IsPressed(Action))
            return false;
        var isMeant = now > Math.Max(_lastPress + Hurry, counts);
        _lastPress = now;
        if (_isLong)
            _asked = Math.Min(_asked, now);
        return isMeant;
    }

    public void Dispose() => Tell(false);

    private void Tell(bool isShown)
    {
        if (_isTold == isShown)
            return;
        _isTold = isShown;
        (isShown ? _popup.Show : _popup.Hide).Execute(null);
    }
}
