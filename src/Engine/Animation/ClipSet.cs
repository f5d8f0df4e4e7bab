using System.Collections;

namespace Engine.Animation;

/// Clips by name: new ClipSet { { "Run", run } }.
public sealed class ClipSet(ClipSource? others = null, AlikeClips? alike = null) : ClipSource, IEnumerable<AnimationClip>
{
    private readonly Dictionary<string, AnimationClip> _clips = [];

    public void Add(string name, AnimationClip clip) => _clips[name] = clip;

    /// Its own first, then those of the others, then one that is alike.
    public override AnimationClip? Find(string name) =>
        _clips.GetValueOrDefault(name) ?? others?.Find(name) ?? (alike?.InsteadOf(name) is { } instead ? Find(instead) : null);

    public IEnumerator<AnimationClip> GetEnumerator() => _clips.Values.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
