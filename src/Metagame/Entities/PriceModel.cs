/*
 * Pays prices out of an inventory in two steps: a PriceValidator first checks the whole price,
 * then Take hands each resource to the resource model. PayPrice throws when the check fails,
 * whereas TryPayPrice returns the validator's answer.
 */
namespace Korrin.Common.Metagame.Entities;

public sealed class PriceModel : IPriceModel
{
    private const string OnlyResources = "Only price in resources can be provided";

    private readonly IResourceModel _resourceModel;

    public PriceModel(IResourceModel resourceModel)
    {
        AssertUtils.NotNull(resourceModel, nameof(resourceModel));
        _resourceModel = resourceModel;
    }

    public void PayPrice(Inventory inventory, IPrice price)
    {
        if (!CanPayPrice(inventory, price))
            throw new InvalidOperationException("Can't pay provided price now");
        if (price is not ResourcePrice resources)
            throw new InvalidOperationException(OnlyResources);
        Take(inventory, resources);
    }

    public bool CanPayPrice(Inventory inventory, IPrice price) =>
        new PriceValidator(inventory, _resourceModel).CanPayPrice(price).ResponseState == ResponseState.Success;

    public PayResponse TryPayPrice(Inventory inventory, IPrice price)
    {
        var response = new PriceValidator(inventory, _resourceModel).CanPayPrice(price);
        // A free price succeeds with nothing to take. On any other state than Success the
        // inventory is left alone, and the response names the missing resource.
        if (response.ResponseState == ResponseState.Success && price is ResourcePrice resources)
            Take(inventory, resources);
        return response;
    }

    /// <summary>
    /// Does no checking of its own, so call it only after the whole price has passed; otherwise a
    /// price could be taken in part.
    /// </summary>
    private void Take(Inventory inventory, ResourcePrice price)
    {
        foreach (var resource in price.Resources)
            _resourceModel.TakeResource(inventory, resource);
    }
}
