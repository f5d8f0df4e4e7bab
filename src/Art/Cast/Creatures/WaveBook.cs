/*
 * Wraps each WaveClip in a clip entry under its dictionary key, with the WaveClip itself as the
 * motion; bone names aren't checked here but later, when Fit is called for a skeleton.
 */
namespace Art.Cast;

/// The clips of one kind of creature.
public sealed class WaveBook : Asset
{
    public required string Manner { get; init; }
    public IReadOnlyDictionary<string, WaveClip> Clips { get; init; } = new Dictionary<string, WaveClip>();

    public ClipSource ToClips()
    {
        var set = new ClipSet();
        foreach (var (name, clip) in Clips)
            set.Add(
                name,
                new()
                {
                    Name = name,
                    Length = clip.Length,
                    Loops = clip.Loops,
                    Motion = clip,
                }
            );
        return set;
    }
}
