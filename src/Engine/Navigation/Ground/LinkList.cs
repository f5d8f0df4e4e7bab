namespace Engine.Navigation;

/// A list of links, sorted by node.
internal sealed class LinkList
{
    public static readonly LinkList None = new(0, []);

    private readonly int[] _first;
    private readonly Link[] _links;

    public LinkList(int nodes, List<(ushort From, Link Link)> links)
    {
        _first = new int[nodes + 1];
        foreach (var (from, _) in links)
            _first[from + 1]++;
        for (var i = 0; i < nodes; i++)
            _first[i + 1] += _first[i];
        _links = new Link[links.Count];
        var next = _first.AsSpan(0, nodes).ToArray();
        foreach (var (from, link) in links)
            _links[next[from]++] = link;
    }

    public IEnumerable<(ushort From, Link Link)> All()
    {
        for (var node = 0; node + 1 < _first.Length; node++)
        for (var i = _first[node]; i < _first[node + 1]; i++)
            yield return ((ushort)node, _links[i]);
    }

    public ReadOnlySpan<Link> this[int node] => node + 1 < _first.Length ? _links.AsSpan(_first[node].._first[node + 1]) : [];
}
