namespace Korrin.UI;

/// Shows a number on the label of its object. It counts to every new number, but shows the first one at once.
public sealed class CountingLabel : SceneComponent
{
    private const float Seconds = 0.6f;

    private float _shown;
    private bool _isTold;
    private Tween _count;

    /// The count begins at 0 whenever the label is activated.
    public bool StartsAtZero { get; init; }

    /// Written before the number, such as a plus.
    public string Sign { get; init; } = "";

    public int Value
    {
        get;
        set
        {
            var isKnown = _isTold || StartsAtZero;
            _isTold = true;
            if (field == value)
                return;
            field = value;
            CountFrom(isKnown ? _shown : value);
        }
    }

    /// Call it when the label shows another quantity from now on: the first number appears without counting.
    public void BeginAnew() => _isTold = false;

    protected override void OnEnabled()
    {
        Texts.LanguageChanged += ShowAgain;
        CountFrom(StartsAtZero ? 0 : Value);
    }

    protected override void OnDisabled()
    {
        Texts.LanguageChanged -= ShowAgain;
        _count.Stop();
        _shown = Value;
    }

    private void CountFrom(float start)
    {
        _count.Stop();
        Show(start);
        if (start == Value)
            return;
        if (IsWorking)
            _count = Tween.Over(Seconds, share => Show(float.Lerp(start, Value, share))).With(Ease.CubicOut).InRealTime();
        else
            Show(Value);
    }

    private void ShowAgain() => Show(_shown);

    private void Show(float number)
    {
        _shown = number;
        Get<Label>().Text = Sign + Texts.Number(MathF.Round(number));
    }
}
