using Korrin.Common.Metagame.Configuration.LogicOperations;

namespace Korrin.Common.Metagame.Configuration.Data;

/// Something to be had for a price.
public sealed class OfferConfig(OfferId id, bool isConstant, ContentPackId contentPackId, IPrice price, IConditionConfig? hideCondition)
{
    public OfferId Id { get; set; } = id;

    /// Whether the offer is always there, without a place in the saved game.
    public bool IsConstant { get; set; } = isConstant;
    public ContentPackId ContentPackId { get; set; } = contentPackId;
    public IPrice Price { get; set; } = price;
    public IConditionConfig? HideCondition { get; set; } = hideCondition;
}

public sealed class OfferSetConfig : ListConfigAsset<OfferConfig>;
