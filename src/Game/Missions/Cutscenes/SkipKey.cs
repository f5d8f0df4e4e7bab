using Korrin.UI;

namespace Korrin.Missions;

/// The interaction button, while it skips what is shown. Once it does, the screen says so for a while, if it pays to press it.
public sealed class SkipKey : IDisposable
{
    private const string Action = "Interaction";

    /// Seconds for which the key is shown, also while the world waits, and from which on it pays to press it.
    private const float Told = 4;
    private const float Long = 5;

    /// Seconds from one press to the next of somebody who still taps for what was before.
    private const float Hurry = 0.4f;

    /// Seconds at the beginning in which a press was meant for whoever stands there: many a film begins as one runs up to somebody.
    private const float Surprise = 1.5f;

    private readonly SkipPopupViewModel _popup;
    private readonly double _began = Clock.RealNow;
    private readonly bool _isLong;
    private double _lastPress = Clock.RealNow;
    private bool _isTold;

    /// Begins with what is shown, which lasts so many seconds.
    public SkipKey(IWindowProvider windowProvider, float duration)
    {
        _popup = windowProvider.GetPopup<SkipPopupViewModel>(asSingle: true);
        _isLong = duration >= Long;
    }

    /// True when the player wants no more of it; to be asked in every frame.
    public bool IsPressed()
    {
        Tell(_isLong && Clock.RealNow - _began is > Surprise and < Surprise + Told);
        if (!Current.Input.Action(Action).IsPressed)
            return false;
        var isMeant = Clock.RealNow > Math.Max(_lastPress + Hurry, _began + Surprise);
        _lastPress = Clock.RealNow;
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
