namespace Korrin.UI;

public static class SpeechExtensions
{
    /// The least seconds for which a line is shown, and the seconds for each of its letters.
    private const float LeastTime = 1.2f;
    private const float TimePerLetter = 0.045f;
    private const string NextAction = "Interaction";

    /// The button that confirms in windows also jumps on a gamepad. In the first seconds a press of it was probably meant as a jump, and is
    /// ignored.
    private const string YesAction = "Accept";
    private const float Surprise = 0.8f;

    /// Metres between the bubble and the speaker's chin, and between the bubble and the ground where the speaker has no head.
    private const float OverHead = 0.6f;
    private const float OverGround = 2.2f;

    /// The lowest head height that counts, as a share of the upright height: below it the speaker is just getting up.
    private const float Lowest = 0.8f;

    /// Shows a bubble over the speaker's head for as long as it takes to read.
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

    /// Shows a line in a talk in which the player only listens. The player continues with the interaction button or the one that confirms.
    public static async Task TellAsync(
        this IUiHintService hints,
        Transform speaker,
        LocalizationId line,
        CancellationToken cancellationToken = default
    )
    {
        using var read = CancellationTokenSource.CreateLinkedTokenSource(cancellationToken);
        var said = hints.SayAsync(speaker, line, read.Token, isTold: true);
        await Wait.Frame; // the press that began the talk must not end its first line
        var began = Clock.Now;
        while (!said.IsCompleted)
        {
            await Wait.Frame;
            if (WorldInput.TryTake(NextAction) || Clock.Now > began + Surprise && WorldInput.TryTake(YesAction))
                read.Cancel();
        }
        await said;
        // Otherwise the hero would jump after the last line.
        await Wait.While(() => Input.Action(YesAction).IsDown).Unless(cancellationToken);
    }

    /// Metres from the ground to the speaker's chin; a usual height for speakers without a head.
    internal static float ChinOf(Transform speaker) => FindChin(speaker) ?? OverGround - OverHead;

    /// Metres from the ground to the speaker's chin; null for speakers without a head.
    internal static float? FindChin(Transform speaker)
    {
        // Things that the speaker holds are figures, too.
        var head = speaker
            .FindAll<Figure>(In.AllChildren)
            .Select(figure => MathF.Max(figure.HeadHeight, figure.UprightHeadHeight * Lowest))
            .Append(0)
            .Max();
        return head > 0 ? head : null;
    }
}
