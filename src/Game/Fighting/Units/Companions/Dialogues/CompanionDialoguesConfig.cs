namespace Korrin.Units;

/// The dialogues of a companion.
public sealed record CompanionDialoguesConfig
{
    public bool IsActive { get; init; }

    /// Where a bubble appears, from the speaker's feet.
    public Vector3 BubbleOffset { get; init; } = new(0, 3, 0);

    /// Seconds from the end of one to the next, least and most.
    public Vector2 DelayBetweenRandomDialogues { get; init; }

    /// The greeting. It is played once.
    public Dialogue? InitialDialogue { get; init; }
    public IReadOnlyList<Dialogue> RandomDialogueSet { get; init; } = [];
}

public sealed record Dialogue
{
    public IReadOnlyList<DialogueLine> Lines { get; init; } = [];
}

public sealed record DialogueLine
{
    /// Whether the hero speaks this line.
    public bool IsPlayerResponse { get; init; }
    public LocalizationId Message { get; init; } = new();

    /// Seconds that the line is shown.
    public float Duration
    {
        get
        {
            const float min = 2;
            const float max = 8;
            const float charsPerSecond = 12;
            var term = (string?)Message ?? "";
            return Math.Clamp((Texts.Find(term) ?? term).Length / charsPerSecond, min, max);
        }
    }
}
