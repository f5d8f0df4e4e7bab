namespace Korrin.Units.Animation;

/// How long every variant of every trigger lasts.
public sealed class AnimationsDurationList(AnimatorGraph? graph)
{
    public IReadOnlyList<TriggerEntry> EntriesOf(string trigger) => graph?.EntriesOf(trigger) ?? [];

    /// Seconds. Logs an error and returns 0 for a missing entry.
    public float GetDuration(string trigger, int index) => Find(trigger, index)?.Seconds ?? 0;

    /// Seconds between the hit and the end of the animation.
    public float GetDurationAfterHit(string trigger, int index) => Find(trigger, index)?.AfterHit ?? 0;

    public string? GetClip(string trigger, int index) => graph?.Find(trigger, index) is { } entry ? entry.Clip ?? trigger + index : null;

    private TriggerEntry? Find(string trigger, int index)
    {
        var entry = graph?.Find(trigger, index);
        if (entry is null)
            Log.Error($"Trigger {trigger} {index} not inited in animator preset");
        return entry;
    }
}
