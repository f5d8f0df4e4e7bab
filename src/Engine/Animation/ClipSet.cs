using System.Collections;

namespace Engine.Animation;

/// Clips by name: new ClipSet { { "Run", run } }.
public sealed class ClipSet : ClipSource, IEnumerable<AnimationClip>
{
    private readonly Dictionary<string, AnimationClip> _clips = [];

    public void Add(string name, AnimationClip clip) => _clips[name] = clip;

    public override AnimationClip? Find(string name) => _clips.GetValueOrDefault(name);

    public IEnumerator<AnimationClip> GetEnumerator() => _clips.Values.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
