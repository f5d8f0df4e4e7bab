namespace Engine.Animation;

/// A table entry, prepared for playing.
internal sealed class EntryPlan
{
    public EntryPlan(string trigger, TriggerEntry entry, string hitCue, GraphPlan graph)
    {
        Trigger = trigger;
        Entry = entry;
        HitCue = hitCue;
        Cues =
        [
            .. entry
                .Hits.Select(time => new TimedCue(time, hitCue))
                .Concat(entry.Cues.SelectMany(cue => cue.Value.Select(time => new TimedCue(time, cue.Key))))
                .OrderBy(cue => cue.Time),
        ];
        Clip =
            entry.Clip == "" ? -1
            : entry.Clip is { } name ? graph.AddClip(name)
            : graph.AddClip(trigger + entry.Variant, trigger);
        Layer = Math.Max(0, Array.FindIndex(graph.Layers, layer => layer.Layer.Name == entry.Layer));
        if (entry.Layer != "" && (graph.Layers.Length == 0 || graph.Layers[Layer].Layer.Name != entry.Layer))
            throw new ArgumentException($"The trigger '{trigger}' plays on a layer '{entry.Layer}' that is not there.");
        TravelTimes = entry.Travel?.Times is { } times ? graph.IndexOf(times) : -1;
        StaysWhile = graph.Read(entry.StaysWhile);
        LeavesWhen = graph.Read(entry.LeavesWhen);
    }

    public NameId Trigger { get; }
    public TriggerEntry Entry { get; }
    public string HitCue { get; }
    public TimedCue[] Cues { get; }
    public int Clip { get; }
    public int Layer { get; }

    /// The parameter that scales the entry's travel; -1 for none.
    public int TravelTimes { get; }
    public Condition[] StaysWhile { get; }
    public Condition[] LeavesWhen { get; }
}
