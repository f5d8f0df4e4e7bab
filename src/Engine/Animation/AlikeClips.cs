namespace Engine.Animation;

/// Says which clip may be seen instead of one that isn't made yet: few clips are enough for all that a graph names.
public sealed class AlikeClips : Asset
{
    private Dictionary<string, string>? _instead;

    /// What each clip stands for. One that stands for others may itself be stood for.
    public required IReadOnlyDictionary<string, IReadOnlyList<string>> Clips { get; init; }

    /// The next best, or none.
    public string? InsteadOf(string clip) => (_instead ??= Reverse()).GetValueOrDefault(clip);

    private Dictionary<string, string> Reverse()
    {
        var instead = Clips.SelectMany(one => one.Value.Select(other => (other, one.Key))).ToDictionary();
        foreach (var start in instead.Keys)
        {
            var steps = 0;
            for (var at = start; instead.TryGetValue(at, out var next); at = next)
                if (++steps > instead.Count) throw new InvalidOperationException($"In {Path} the clip '{start}' leads round in a circle.");
        }
        return instead;
    }
}
