namespace Korrin.Common.Metagame.Services;

/// Writes down what comes in and goes out, and why.
public interface IResourceFlowMediator
{
    void RecordReceipt(IContent content, ResourceTransactionData data);
}
