namespace Korrin.Common.Metagame.Utils;

/// Nodes with links to others that never lead back.
public class DAGraph<TNode> : DCGraph<TNode>
    where TNode : class, DCGraph<TNode>.INode
{
    public bool CausesCycle(TNode node, IEnumerable<TNode> outNodes)
    {
        AssertUtils.NotNull(node, nameof(node));
        AssertUtils.NotNull(outNodes, nameof(outNodes));
        var incoming = GetIncomingNodes(node);
        return outNodes.Any(next => next.Equals(node) || incoming.Any(previous => PathExists(next, previous)));
    }

    /// The nodes that nothing links to, in order of adding.
    public IReadOnlyList<TNode> GetRootNodes() => [.. NodesWithoutIncoming];

    private protected override void CheckNewNode(TNode node, List<TNode> outNodes) =>
        AssertUtils.IsValidArg(!CausesCycle(node, outNodes), nameof(node), "Adding this node with outgoing neighbors causes a cycle");
}
