/*
 * Reads the cash value out of a content or a price. The amount is overwritten in both outcomes,
 * with 0 when there is no cash, so callers must not expect an earlier value to survive.
 */
namespace Korrin.Common.Metagame.Entities;

/// Converts contents into their value in cash.
public interface IContentConverter
{
    bool TryToCash(IContent content, ref int amount);
}

public sealed class ContentConverter : IContentConverter
{
    public bool TryToCash(IContent content, ref int amount)
    {
        amount = (content as ResourceContent)?.Resource is Cash cash ? cash.Amount : 0;
        return content is ResourceContent { Resource: Cash };
    }
}

public interface IPriceConverter
{
    bool TryToCash(IPrice price, ref int amount);
}

public sealed class PriceConverter : IPriceConverter
{
    public bool TryToCash(IPrice price, ref int amount)
    {
        var cash = (price as ResourcePrice)?.FindResource<Cash>();
        amount = cash?.Amount ?? 0;
        // Rests on the presence of cash, not on its amount, so an entry of 0 cash still gives
        // true.
        return cash is not null;
    }
}
