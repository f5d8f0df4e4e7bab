namespace Korrin.Common.Metagame.Services;

/// Records what currency is gained and spent, and why.
public interface IResourceFlowMediator
{
    void RecordReceipt(IContent content, ResourceTransactionData data);
    void RecordPayment(IPrice price, ResourceTransactionData data);

    /// Cash by the reason why it came or went.
    IReadOnlyDictionary<string, int> Cash { get; }
}
