namespace Korrin.Common.Metagame.Services;

/// Writes down what comes in and goes out, and why.
public interface IResourceFlowMediator
{
    void RecordReceipt(IContent content, ResourceTransactionData data);
    void RecordPayment(IPrice price, ResourceTransactionData data);

    /// Cash by the reason why it came or went.
    IReadOnlyDictionary<string, int> Cash { get; }
}
