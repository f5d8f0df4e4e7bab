/*
 * Adds, takes and counts the resources in an inventory. Find maps a kind of resource to the
 * matching entry of the inventory; Held builds on it and throws where Find has nothing. New
 * amounts are set on the entry that was found, and cash movements are also reported to the
 * statistics as income or expense.
 */
namespace Korrin.Common.Metagame.Entities;

public sealed class ResourceModel(IInternalStatsProvider internalStatsProvider) : IResourceModel
{
    public void AddResource(Inventory inventory, IResource resource)
    {
        Check(inventory, resource);
        var held = Held(inventory, resource);
        held.SetAmount(Resource.Add(held, resource).Amount);
        if (resource is Cash)
            internalStatsProvider.IncrementCumulativeIncome(resource.Amount);
    }

    /// <summary>
    /// Asks CanTakeResource first and throws before anything is changed, so callers should ask it
    /// themselves when a shortfall is to be expected.
    /// </summary>
    public void TakeResource(Inventory inventory, IResource resource)
    {
        if (!CanTakeResource(inventory, resource))
            throw new InvalidOperationException("The resource can't be taken now");
        var held = Held(inventory, resource);
        held.SetAmount(Resource.Subtract(held, resource).Amount);
        if (resource is Cash)
            internalStatsProvider.IncrementCumulativeExpense(resource.Amount);
    }

    public bool CanTakeResource(Inventory inventory, IResource resource)
    {
        Check(inventory, resource);
        // An exact match is enough: with 50 held and 50 asked, Compare gives 0 and the answer is
        // true. An unsupported kind gives false here instead of an exception.
        return Find(inventory, resource) is { } held && Resource.Compare(held, resource) >= 0;
    }

    public int GetResourceAmount(Inventory inventory, IMatchable<IResource> resourceIdentity)
    {
        AssertUtils.NotNull(inventory, nameof(inventory));
        AssertUtils.NotNull(resourceIdentity, nameof(resourceIdentity));
        return Held(inventory, resourceIdentity).Amount;
    }

    private static void Check(Inventory inventory, IResource resource)
    {
        AssertUtils.NotNull(inventory, nameof(inventory));
        AssertUtils.NotNull(resource, nameof(resource));
    }

    private static Resource Held(Inventory inventory, IMatchable<IResource> kind) =>
        Find(inventory, kind) ?? throw new NotImplementedException($"The resource type {kind.GetType().Name} is not supported");

    /// <summary>
    /// A new kind of resource needs an arm here, or adding and counting it will throw. Character
    /// parts are looked up by their character id; the other kinds are matched by type alone.
    /// </summary>
    private static Resource? Find(Inventory inventory, IMatchable<IResource> kind) =>
        kind switch
        {
            Cash => inventory.Cash,
            Toxin => inventory.Toxin,
            HeroToken => inventory.HeroTokens,
            AdToken => inventory.AdTokens,
            InterstitialAdToken => inventory.InterstitialAdTokens,
            CharacterParts parts => inventory.GetCharacterParts(parts.CharacterId),
            _ => null,
        };
}
