using Korrin.UI;

namespace Korrin.Missions;

/// The interaction button while it skips a scene. For long scenes, a hint for the key is shown at the beginning, and again after any press.
public sealed class SkipKey : IDisposable
{
    private const string Action = "Interaction";

    /// Seconds for which the hint is shown, also while the game is paused, and the least duration of a scene with a hint.
    private const float Told = 4;
    private const float Long = 5;

    /// Seconds between two presses within which the second one is ignored: the player may still be tapping for the scene before.
    private const float Hurry = 0.4f;

    /// In the first seconds a press is probably not meant to skip: many scenes begin when the player runs up to a character and presses the
    /// button to talk. Such a press only shows the hint. A press after the hint could be read counts.
    private const float Surprise = 1.5f;
    private const float Read = 0.8f;

    private readonly SkipPopupViewModel _popup;
    private readonly double _began = Clock.RealNow;
    private readonly bool _isLong;
    private double _lastPress = Clock.RealNow;
    private double _toldUntil = Clock.RealNow + Surprise + Told;
    private bool _isTold;
    private double _asked = double.PositiveInfinity;

    /// Starts with the scene; the duration is in seconds.
    public SkipKey(IWindowProvider windowProvider, float duration)
    {
        _popup = windowProvider.GetPopup<SkipPopupViewModel>(asSingle: true);
        _isLong = duration >= Long;
    }

    /// True when the player skips the scene. Call it every frame.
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
