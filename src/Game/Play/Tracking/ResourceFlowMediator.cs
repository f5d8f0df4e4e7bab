namespace Korrin.Session;

/// Where the flow of money through the game could be watched. Nobody does so yet.
public sealed class ResourceFlowMediator : IResourceFlowMediator
{
    public void RecordReceipt(IContent content, ResourceTransactionData data) { }
}
