/*
 * Answers questions about an offer by its id. The content comes back as the id of a pack, whose
 * drops IContentPackConfiguration knows.
 */
using Korrin.Common.Metagame.Configuration.LogicOperations;

namespace Korrin.Common.Metagame.Configuration;

public interface IOfferConfiguration
{
    bool IsConstant(OfferId offerId);
    IPrice GetPrice(OfferId offerId);
    ContentPackId GetContentPack(OfferId offerId);
    /// <summary>
    /// Null when the offer has no condition that hides it.
    /// </summary>
    IConditionConfig? GetHideCondition(OfferId offerId);
}

public sealed class OfferConfiguration(IGameConfigProvider gameConfigProvider)
    : ConfigurationFacade(gameConfigProvider),
        IOfferConfiguration
{
    public bool IsConstant(OfferId offerId) => Get(offerId).IsConstant;

    public IPrice GetPrice(OfferId offerId) => Get(offerId).Price;

    public ContentPackId GetContentPack(OfferId offerId) => Get(offerId).ContentPackId;

    public IConditionConfig? GetHideCondition(OfferId offerId) => Get(offerId).HideCondition;

    /// <summary>
    /// The members above all search through here, so the id passes NotEmpty before the
    /// configuration is asked.
    /// </summary>
    private OfferConfig Get(OfferId offerId) => Config.GetOfferConfig(offerId.NotEmpty());
}
