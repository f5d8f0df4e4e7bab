namespace Engine.Animation;

/// A graph, prepared for playing: names are replaced by numbers. Shared by all animators that play it.
internal sealed class GraphPlan
{
    private readonly Dictionary<NameId, int> _parameters = [];
    private readonly List<float> _defaults = [];
    private readonly HashSet<int> _declared = [];
    private readonly Dictionary<NameId, TriggerEntry[]> _table = [];
    private readonly Dictionary<(NameId, int), EntryPlan> _entries = [];
    private readonly List<string[]> _clipNames = [];

    public GraphPlan(AnimatorGraph graph)
    {
        var graphs = new List<AnimatorGraph>();
        for (var at = graph; at is not null; at = at.BuiltOn)
            graphs.Insert(0, at);

        foreach (var (name, value) in graphs.SelectMany(one => one.Parameters))
        {
            var index = IndexOf(name);
            _defaults[index] = value;
            _declared.Add(index);
        }
        Layers = [.. MergedLayers(graphs).Select(layer => new LayerPlan(layer, this))];

        foreach (var one in graphs)
        foreach (var (trigger, entries) in one.Triggers)
            AddTrigger(trigger, entries, graph.HitCue ?? "hit");
    }

    public LayerPlan[] Layers { get; }
    public int ClipCount => _clipNames.Count;

    /// The names under which a clip is looked up, in order.
    public string[] ClipNames(int clip) => _clipNames[clip];

    public float[] FirstValues() => [.. _defaults];

    /// The index of a parameter, or -1.
    public int Find(NameId parameter) => _parameters.GetValueOrDefault(parameter, -1);

    public bool IsDeclared(int parameter) => _declared.Contains(parameter);

    public EntryPlan? Find(NameId trigger, int variant) => _entries.GetValueOrDefault((trigger, variant));

    public IReadOnlyList<TriggerEntry> EntriesOf(NameId trigger) => _table.GetValueOrDefault(trigger) ?? [];

    internal int IndexOf(string parameter)
    {
        if (_parameters.TryGetValue(parameter, out var index))
            return index;
        _defaults.Add(0);
        return _parameters[parameter] = _defaults.Count - 1;
    }

    internal Condition[] Read(IReadOnlyList<string> conditions) => [.. conditions.Select(text => Condition.Read(text, IndexOf))];

    internal int AddClip(params string[] names)
    {
        _clipNames.Add(names);
        return _clipNames.Count - 1;
    }

    private static IEnumerable<AnimatorLayer> MergedLayers(List<AnimatorGraph> graphs)
    {
        var layers = new List<AnimatorLayer>();
        foreach (var layer in graphs.SelectMany(graph => graph.Layers))
        {
            var known = layers.FindIndex(other => other.Name == layer.Name);
            if (known < 0)
                layers.Add(layer);
            else
                layers[known] = layer;
        }
        return layers.Count > 0 ? layers : [new() { Name = "Body" }];
    }

    private void AddTrigger(string trigger, IReadOnlyList<TriggerEntry> entries, string hitCue)
    {
        foreach (var old in EntriesOf(trigger))
            _entries.Remove((trigger, old.Variant ?? 0));
        IndexOf(trigger);
        IndexOf(trigger + "Id");
        // Every entry gets its variant number, also where the document implies it by the order. Readers of an entry can then rely on it.
        _table[trigger] = [.. entries.Select((entry, place) => entry with { Variant = entry.Variant ?? place })];
        foreach (var entry in _table[trigger])
            if (!_entries.TryAdd((trigger, entry.Variant ?? 0), new(trigger, entry, hitCue, this)))
                throw new ArgumentException($"The trigger '{trigger}' has two variants {entry.Variant}.");
    }
}
