namespace Korrin.Common.Metagame.Utils;

/// Nodes with links to others, which may go round in a circle. Equal nodes are one. A node may link to one that comes later.
public class DCGraph<TNode>
    where TNode : class, DCGraph<TNode>.INode
{
    private static readonly NodeComparer Comparer = new();

    // Lists keep the order of adding. A graph has tens of nodes, so a walk along them is short.
    private readonly List<Links> _outgoing = [];
    private readonly List<Links> _incoming = [];

    public int NodesCount => _outgoing.Count;

    public void AddNode(TNode node, IEnumerable<TNode> outNodes)
    {
        AssertUtils.NotNull(node, nameof(node));
        AssertUtils.NotNull(outNodes, nameof(outNodes));
        AssertUtils.IsValidArg(!ContainsNode(node), nameof(node), "The provided node is already exists");
        var links = outNodes.ToList();
        CheckNewNode(node, links);
        AddNodeAndCreateLinks(node, links);
    }

    public void RemoveNode(TNode node)
    {
        AssertUtils.IsValidArg(ContainsNode(node), nameof(node), "Node does not exist");
        foreach (var next in GetOutgoingNodes(node))
            Find(_incoming, next)?.Nodes.RemoveAll(node.Equals);
        foreach (var previous in GetIncomingNodes(node))
            Find(_outgoing, previous)?.Nodes.RemoveAll(node.Equals);
        _outgoing.RemoveAll(links => links.Node.Equals(node));
        _incoming.RemoveAll(links => links.Node.Equals(node));
    }

    public bool ContainsNode(TNode node)
    {
        AssertUtils.NotNull(node, nameof(node));
        return Find(_outgoing, node) is not null;
    }

    /// Whether links lead from one node to the other. A node always reaches itself.
    public bool PathExists(TNode startNode, TNode endNode)
    {
        AssertUtils.NotNull(startNode, nameof(startNode));
        AssertUtils.NotNull(endNode, nameof(endNode));
        List<TNode> reached = [startNode];
        for (var i = 0; i < reached.Count; i++)
        {
            if (reached[i].Equals(endNode))
                return true;
            reached.AddRange(GetOutgoingNodes(reached[i]).Except(reached, Comparer).ToList());
        }
        return false;
    }

    public IReadOnlyList<TNode> GetOutgoingNodes(TNode node) => NodesOf(_outgoing, node);

    /// The nodes that link to this one, which need not have been added itself.
    public IReadOnlyList<TNode> GetIncomingNodes(TNode node) => NodesOf(_incoming, node);

    /// Throws for an invalid node before the graph has changed.
    private protected virtual void CheckNewNode(TNode node, List<TNode> outNodes) { }

    private protected IEnumerable<TNode> NodesWithoutIncoming =>
        _incoming.Where(links => links.Nodes.Count == 0).Select(links => links.Node);

    private void AddNodeAndCreateLinks(TNode newNode, List<TNode> outNodes)
    {
        var distinct = outNodes.Distinct(Comparer).ToList();
        _outgoing.Add(new(newNode, distinct));
        if (Find(_incoming, newNode) is null)
            _incoming.Add(new(newNode, []));
        foreach (var next in distinct)
        {
            if (Find(_incoming, next) is { } links)
                links.Nodes.Add(newNode);
            else
                _incoming.Add(new(next, [newNode]));
        }
    }

    private static Links? Find(List<Links> all, TNode node) => all.Find(links => links.Node.Equals(node));

    private static List<TNode> NodesOf(List<Links> all, TNode node)
    {
        AssertUtils.NotNull(node, nameof(node));
        return Find(all, node)?.Nodes ?? [];
    }

    /// Nodes must say when they are equal.
    public interface INode
    {
        bool Equals(TNode x);
    }

    private sealed record Links(TNode Node, List<TNode> Nodes);

    private sealed class NodeComparer : IEqualityComparer<TNode>
    {
        public bool Equals(TNode? x, TNode? y) => x!.Equals(y!);

        // The comparer relies on Equals alone.
        public int GetHashCode(TNode obj) => 0;
    }
}
