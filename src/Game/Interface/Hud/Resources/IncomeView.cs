namespace Korrin.UI;

/// Collected cash: it counts up, waits for more, and disappears.
public sealed class IncomeView : SceneComponent
{
    private const float CountSeconds = 1;
    private const float TickSeconds = 0.07f;
    private const float FollowSpeed = 5;
    private int _cashAmount;
    private int _totalCashAmount;

    /// Cash that was announced, but hidden before the player could read it.
    private int _unseenAmount;
    private Action? _onComplete;
    private Action<int>? _moveResource;
    private bool _isVisible = true;
    private bool _isHiding;
    private bool _isShowing;
    private bool _tryAddCash;

    public required Label Text { get; init; }

    /// The note before the amount, which flies away in the end.
    public required Transform Sign { get; init; }
    public required ClipPlayer Animation { get; init; }

    /// Names of its clips.
    public string ShowCashView { get; init; } = "Pop";
    public string HideCashView { get; init; } = "Leave";

    /// Seconds for which the whole amount is shown.
    public float DelayBeforeCollection { get; init; } = 2.5f;

    /// Raised when the count is done.
    public event Action? PlayCollectEffect;

    /// Setting it to false ends the count at once and completes the whole announced amount.
    public bool IsVisible
    {
        set
        {
            if (value == _isVisible)
                return;
            _isVisible = value;
            if (!value)
            {
                if (!_isHiding)
                    _unseenAmount += _totalCashAmount;
                Complete(_totalCashAmount);
                _totalCashAmount = 0;
                StopRoutines();
            }
            SceneObject.IsActive = value;
            Animation.Show(0, ShowCashView);
        }
    }

    /// Moves a box a little nearer to a head on the screen, once a frame.
    public static void Follow(UiBox root, Transform? head, Vector2 offset)
    {
        if (!head.IsAlive)
            return;
        var place = UiUtility.WorldToUISpace(root.Find<Canvas>(In.Parents), Graphics.MainCamera, head.Position);
        root.Offset = Vector2.Lerp(root.Offset, new Vector2(place.X, place.Y) + offset, (Clock.Delta * FollowSpeed).Clamped01);
    }

    public void PlayCashAnimation(int cash, Action? onComplete, Action<int>? moveResource)
    {
        _onComplete = onComplete;
        _moveResource = moveResource;
        if (SceneObject.IsActiveInScene)
        {
            _totalCashAmount += cash;
            StartRoutine(AddCash(cash));
            return;
        }
        _unseenAmount += cash;
        Complete(cash);
    }

    /// Shows cash that the player could not read before, without counting. It is paid already.
    public void PlayAnimationAfterHide()
    {
        if (_unseenAmount == 0)
            return;
        _onComplete = null;
        _moveResource = null;
        _cashAmount = _unseenAmount;
        _totalCashAmount = _unseenAmount;
        _unseenAmount = 0;
        _tryAddCash = true;
        StartRoutine(Show(counts: false));
    }

    private void Complete(int amount)
    {
        _moveResource?.Invoke(amount);
        if (_totalCashAmount == 0 || !_isVisible)
            _onComplete?.Invoke();
        _cashAmount = 0;
        _isHiding = false;
        _isShowing = false;
    }

    private Routine AddCash(int cash)
    {
        while (_isHiding)
            yield return Wait.Frame;
        _tryAddCash = true;
        _cashAmount += cash;
        if (!_isShowing)
            yield return Wait.For(Show(counts: true));
    }

    private Routine Show(bool counts)
    {
        _isShowing = true;
        Animation.Play(ShowCashView);
        yield return Wait.For(Count(counts));
        _isHiding = true;
        PlayCollectEffect?.Invoke();
        Text.Text = ""; // the flying notes would cross the text
        Animation.Play(HideCashView);
        while (Animation.IsPlaying)
            yield return Wait.Frame;
        _totalCashAmount -= _cashAmount;
        Complete(_cashAmount);
    }

    private Routine Count(bool counts)
    {
        var current = 0;
        Write(0);
        while (_tryAddCash)
        {
            _tryAddCash = false;
            var start = current;
            var span = _cashAmount - current;
            for (var (time, tick) = (0f, 0f); counts && time < CountSeconds; )
            {
                time += Clock.Delta;
                Write(current = start + (int)(time.Clamped01 * span));
                if (time >= tick)
                {
                    tick += TickSeconds;
                    GlobalAudioPlayer.PlaySFX("CountTick");
                }
                yield return Wait.Frame;
            }
            Write(current = _cashAmount);
            var wait = counts ? DelayBeforeCollection : DelayBeforeCollection / 2;
            for (var time = 0f; time < wait && !_tryAddCash; time += Clock.Delta)
                yield return Wait.Frame;
        }
    }

    private void Write(int amount) => Text.SetText(amount, "+");
}
