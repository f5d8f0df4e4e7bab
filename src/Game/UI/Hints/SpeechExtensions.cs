namespace Korrin.UI;

public static class SpeechExtensions
{
    /// Seconds that a line stays, and for each letter.
    private const float LeastTime = 1.2f, TimePerLetter = 0.045f;
    private static readonly Vector3 OverHead = Vector3.Up * 2.2f;

    /// A bubble over somebody's head, for as long as it takes to read.
    public static Task SayAsync(this IUiHintService hints, Transform speaker, LocalizationId line) =>
        hints.ShowBubbleMessageAsync(speaker, line, LeastTime + Texts.Get(line.ToString()!).Length * TimePerLetter, OverHead);
}
