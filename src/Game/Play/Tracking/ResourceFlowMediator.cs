/*
 * Keeps one running cash balance for each reason: receipts add to it and payments subtract from
 * it, provided that the converter can express them in cash.
 */
namespace Korrin.Session;

/// Adds up the sources of the cash in this run, and what it was spent on.
public sealed class ResourceFlowMediator(IContentConverter contentConverter, IPriceConverter priceConverter) : IResourceFlowMediator
{
    private readonly Dictionary<string, int> _cash = [];

    public IReadOnlyDictionary<string, int> Cash => _cash;

    public void RecordReceipt(IContent content, ResourceTransactionData data)
    {
        var amount = 0;
        if (data != default && contentConverter.TryToCash(content, ref amount))
            Note(data, amount);
    }

    public void RecordPayment(IPrice price, ResourceTransactionData data)
    {
        var amount = 0;
        if (priceConverter.TryToCash(price, ref amount))
            Note(data, -amount);
    }

    private void Note(ResourceTransactionData data, int amount)
    {
        var reason = data.Reason ?? "";
        // A reason seen for the first time starts at 0. A receipt of 50 and a payment of 20 for
        // the same reason leave 30.
        _cash[reason] = _cash.GetValueOrDefault(reason) + amount;
    }
}
