namespace Korrin.UI;

public static class TweenExtensions
{
    /// Counts from one number to another, and writes every whole number on the way with the converter.
    public static Tween CounterTween(this Label target, int fromValue, int endValue, float duration, Func<int, string>? converter)
    {
        var value = fromValue;
        return Tween
            .Value(
                () => (double)value,
                endValue,
                duration,
                now =>
                {
                    value = (int)Math.Round(now);
                    target.Text = converter?.Invoke(value) ?? "";
                }
            )
            .TiedTo(target);
    }
}
