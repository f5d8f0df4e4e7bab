namespace Engine.Animation;

/// One variant of a trigger: how long it lasts, its cues and its clip, so that the game runs before the clip exists.
/// Its cues alone are told, never the clip's: from Fire on, seen or unseen, until another trigger takes over.
public sealed record TriggerEntry
{
    /// Its place in the list when left out.
    public int? Variant { get; init; }
    public float Seconds { get; init; }

    /// When it strikes, in seconds: each tells the graph's hit cue.
    public IReadOnlyList<float> Hits { get; init; } = [];

    /// What is left after the first hit.
    public float AfterHit => Hits.Count == 0 ? 0 : Seconds - Hits[0];

    /// By name, each with its moments in seconds.
    public IReadOnlyDictionary<string, IReadOnlyList<float>> Cues { get; init; } = new Dictionary<string, IReadOnlyList<float>>();

    /// Stretched to the seconds, so that its first hit meets the first one here. Named like trigger and variant, such as "Hit2", when left out;
    /// when empty, the states show through.
    public string? Clip { get; init; }

    /// The lowest layer when left out. Takes over from what triggers play there; on the lowest, from all.
    public string Layer { get; init; } = "";
    public float FadeIn { get; init; } = 0.08f;
    public float FadeOut { get; init; } = 0.2f;

    /// Goes on in its loop or its last pose for so much longer, unless another trigger takes over.
    public float StaysFor { get; init; }

    /// The same as long as all of these hold, such as "Death".
    public IReadOnlyList<string> StaysWhile { get; init; } = [];

    /// From the last hit on, gives the body back early when all of these hold, such as "MovementSpeed > 0.1". Length and cues stay.
    public IReadOnlyList<string> LeavesWhen { get; init; } = [];

    /// Carries the root instead of the clip.
    public RootTravel? Travel { get; init; }
}
