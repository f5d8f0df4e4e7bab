/*
 * Decides whether an inventory can cover a price, without taking anything. Free prices pass at
 * once, resource prices go through Check, and other kinds throw.
 */
namespace Korrin.Common.Metagame.Entities;

/// Finds what is missing for a price. A resource that the price names twice must be there twice.
public sealed class PriceValidator
{
    private readonly Inventory _inventory;
    private readonly IResourceModel _resourceModel;

    public PriceValidator(Inventory inventory, IResourceModel resourceModel)
    {
        AssertUtils.NotNull(inventory, nameof(inventory));
        AssertUtils.NotNull(resourceModel, nameof(resourceModel));
        _inventory = inventory;
        _resourceModel = resourceModel;
    }

    public PayResponse CanPayPrice(IPrice price)
    {
        AssertUtils.NotNull(price, nameof(price));
        return price switch
        {
            FreePrice => new(ResponseState.Success),
            ResourcePrice resources => Check(resources.Resources),
            _ => throw new NotImplementedException($"The price type {price.GetType().Name} is not supported"),
        };
    }

    private PayResponse Check(IResource[] resources)
    {
        for (var i = 0; i < resources.Length; i++)
        {
            // Sums the matching resources up to and including this one, so repeated kinds add up.
            // With 60 cash and a price of 30 and 50 cash, the first round needs 30 and passes; the
            // second needs 80 and fails, naming the 50. An empty price never enters the loop and
            // succeeds.
            var needed = resources[..(i + 1)]
                .Where(other => other.IsMatch(resources[i]))
                .Aggregate((sum, other) => Resource.Add(sum, other));
            if (!_resourceModel.CanTakeResource(_inventory, needed))
                return new(ResponseState.NotEnoughResource, resources[i]);
        }
        return new(ResponseState.Success);
    }
}
