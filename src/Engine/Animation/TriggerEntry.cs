namespace Engine.Animation;

/// One variant of a trigger: its length, its cues and its clip. The game can run before the clip exists. Only the entry's own cues are
/// raised, never the clip's: from `Fire` on, whether the body is visible or not, until another trigger replaces this one.
public sealed record TriggerEntry
{
    /// The variant's number; the index in the list by default.
    public int? Variant { get; init; }
    public float Seconds { get; init; }

    /// The seconds at which the entry hits. Each raises the graph's hit cue.
    public IReadOnlyList<float> Hits { get; init; } = [];

    /// Seconds between the first hit and the end.
    public float AfterHit => Hits.Count == 0 ? 0 : Seconds - Hits[0];

    /// Further cues by name, each with its moments in seconds.
    public IReadOnlyDictionary<string, IReadOnlyList<float>> Cues { get; init; } = new Dictionary<string, IReadOnlyList<float>>();

    /// The clip, stretched so that its first hit falls on the first one here. By default it is named like trigger and variant, such as
    /// "Hit2". When empty, the states stay visible.
    public string? Clip { get; init; }

    /// The layer that plays the clip; the lowest by default. The trigger replaces others on that layer; on the lowest layer it replaces
    /// all.
    public string Layer { get; init; } = "";
    public float FadeIn { get; init; } = 0.08f;
    public float FadeOut { get; init; } = 0.2f;

    /// Seconds for which the loop or the last pose continues after the end, unless another trigger replaces this one.
    public float StaysFor { get; init; }

    /// The loop or the last pose continues as long as all of these conditions hold, such as "Death".
    public IReadOnlyList<string> StaysWhile { get; init; } = [];

    /// From the last hit on, the clip ends early when all of these conditions hold, such as "MovementSpeed > 0.1". Length and cues stay the
    /// same.
    public IReadOnlyList<string> LeavesWhen { get; init; } = [];

    /// Moves the root instead of the clip.
    public RootTravel? Travel { get; init; }
}
