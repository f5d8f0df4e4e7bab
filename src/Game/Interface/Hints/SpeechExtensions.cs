namespace Korrin.UI;

public static class SpeechExtensions
{
    /// Seconds that a line stays, and for each letter.
    private const float LeastTime = 1.2f;
    private const float TimePerLetter = 0.045f;
    private const string NextAction = "Interaction";

    /// The button that says yes in windows, which on a pad also jumps: seconds in which a press of it was not meant for the line.
    private const string YesAction = "Accept";
    private const float Surprise = 0.8f;

    /// Metres at which a bubble floats: so much over where the head begins, and over the ground where there is none.
    private const float OverHead = 0.6f;
    private const float OverGround = 2.2f;

    /// The share of his height below which nobody keeps his head for long: he is just getting up.
    private const float Lowest = 0.8f;

    /// A bubble over somebody's head, for as long as it takes to read.
    public static Task SayAsync(
        this IUiHintService hints,
        Transform speaker,
        LocalizationId line,
        CancellationToken cancellationToken = default,
        bool isTold = false
    ) =>
        hints.ShowBubbleMessageAsync(
            speaker,
            line,
            LeastTime + Texts.Get(line.ToString()!).Length * TimePerLetter,
            Vector3.Up * (ChinOf(speaker) + OverHead),
            cancellationToken,
            isTold
        );

    /// Says it to somebody who only listens. Whoever has read it goes on with the interaction button, or with the one that says yes.
    public static async Task TellAsync(
        this IUiHintService hints,
        Transform speaker,
        LocalizationId line,
        CancellationToken cancellationToken = default
    )
    {
        using var read = CancellationTokenSource.CreateLinkedTokenSource(cancellationToken);
        var said = hints.SayAsync(speaker, line, read.Token, isTold: true);
        await Wait.Frame; // the same press may have begun it
        var began = Clock.Now;
        while (!said.IsCompleted)
        {
            await Wait.Frame;
            if (WorldInput.TryTake(NextAction) || Clock.Now > began + Surprise && WorldInput.TryTake(YesAction))
                read.Cancel();
        }
        await said;
        await Wait.While(() => Input.Action(YesAction).IsDown).Unless(cancellationToken); // else he would jump after the last line
    }

    /// Metres above the ground at which somebody's head begins.
    internal static float ChinOf(Transform speaker) => FindChin(speaker) ?? OverGround - OverHead;

    /// The same, but nothing for whatever speaks without a head.
    internal static float? FindChin(Transform speaker)
    {
        // What they hold is a figure, too.
        var head = speaker
            .FindAll<Figure>(In.AllChildren)
            .Select(figure => MathF.Max(figure.HeadHeight, figure.UprightHeadHeight * Lowest))
            .Append(0)
            .Max();
        return head > 0 ? head : null;
    }
}
