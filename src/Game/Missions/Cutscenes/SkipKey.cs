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
    /// It is answered with the key that skips, and the next press counts.
    private const float Surprise = 1.5f;

    private readonly SkipPopupViewModel _popup;
    private readonly double _began = Clock.RealNow;
    private readonly bool _isLong;
    private double _lastPress = Clock.RealNow;
    private bool _isTold;
    private bool _isAsked;

    /// Begins with what is shown, which lasts so many seconds.
    public SkipKey(IWindowProvider windowProvider, float duration)
    {
        _popup = windowProvider.GetPopup<SkipPopupViewModel>(asSingle: true);
        _isLong = duration >= Long;
    }

    /// True when the player wants no more of it; to be asked in every frame.
    public bool IsPressed()
    {
        var shown = Clock.RealNow - _began;
        Tell(_isLong && (_isAsked || shown > Surprise) && shown < Surprise + Told);
        if (!Current.Input.Action(Action).IsPressed || Clock.Delta <= 0) // a window has stopped the film, and the key is its own
            return false;
        var isMeant = (_isTold || shown > Surprise) && Clock.RealNow > _lastPress + Hurry;
        _lastPress = Clock.RealNow;
        _isAsked = true;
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
