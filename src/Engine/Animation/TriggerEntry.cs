namespace Engine.Animation;

/// One variant of a trigger: how long it lasts, its cues and its clip, so that the game runs before the clip exists. Only its own cues are
/// told, never the clip's: from `Fire` on, seen or unseen, until another trigger takes over.
public sealed record TriggerEntry
{
    /// The variant's number; its place in the list when left out.
    public int? Variant { get; init; }
    public float Seconds { get; init; }

    /// The seconds at which it strikes: each tells the graph's hit cue.
    public IReadOnlyList<float> Hits { get; init; } = [];

    /// Seconds that are left after the first hit.
    public float AfterHit => Hits.Count == 0 ? 0 : Seconds - Hits[0];

    /// Further cues by name, each with its moments in seconds.
    public IReadOnlyDictionary<string, IReadOnlyList<float>> Cues { get; init; } = new Dictionary<string, IReadOnlyList<float>>();

    /// The clip, stretched to the seconds, so that its first hit meets the first one here. Left out, it is named like trigger and variant,
    /// such as "Hit2"; when empty, the states show through.
    public string? Clip { get; init; }

    /// The layer that plays the clip; the lowest when left out. The trigger
    /// takes over from what others play there; on the lowest layer, from all.
    public string Layer { get; init; } = "";
    public float FadeIn { get; init; } = 0.08f;
    public float FadeOut { get; init; } = 0.2f;

    /// Goes on in its loop or its last pose for so much longer, unless another trigger takes over.
    public float StaysFor { get; init; }

    /// The loop or the last pose goes on as long as all of these hold, such as "Death".
    public IReadOnlyList<string> StaysWhile { get; init; } = [];

    /// From the last hit on, the body is given back early when all of these hold, such as "MovementSpeed > 0.1". Length and cues stay.
    public IReadOnlyList<string> LeavesWhen { get; init; } = [];

    /// Carries the root instead of the clip.
    public RootTravel? Travel { get; init; }
}
