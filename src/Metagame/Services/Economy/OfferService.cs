using Korrin.Common.Metagame.Configuration.LogicOperations;

namespace Korrin.Common.Metagame.Services;

/// Sells offers, and remembers which were taken or shown.
public interface IOfferService
{
    event Action<OfferId>? OnOfferAccepted;
    Offer Get(OfferId offerId);
    bool NeedToHide(OfferId offerId);

    /// Pays for an offer with what the player owns, and grants it.
    IReadOnlyList<IContent> Buy(OfferId offerId);

    /// An example of what the offer brings: luck may bring something else when it is bought.
    IReadOnlyList<ContentItem> GetContent(OfferId offerId);
    void LogShow(OfferId offerId, OfferShowReason offerShowReason);
    bool WasShown(OfferId offerId, OfferShowReason offerShowReason);

    /// Grants an offer that was paid elsewhere.
    IReadOnlyList<ContentItem> ApplyContent(OfferId offerId, ResourceTransactionData transactionData);
    bool IsApplied(OfferId offerId);
}

public sealed class OfferService(
    IConditionService conditionService,
    IGameStateStorage gameStateStorage,
    IContentService contentService,
    IPriceModel priceModel,
    IOfferConfiguration offerConfiguration,
    IContentPackConfiguration contentPackConfiguration,
    IDateTimeProvider dateTimeProvider
) : IOfferService
{
    public event Action<OfferId>? OnOfferAccepted;

    private OfferSet Offers => new(gameStateStorage.Get().OfferSet, offerConfiguration, dateTimeProvider);

    public Offer Get(OfferId offerId) => Offers.Get(Checked(offerId));

    public bool NeedToHide(OfferId offerId) => Get(offerId).HideCondition is { } condition && conditionService.Check(condition);

    /// Draws what the offer brings before it is paid, so that nothing is paid for nothing.
    public IReadOnlyList<IContent> Buy(OfferId offerId)
    {
        var offer = Get(offerId);
        var contents = Drop(offer.ContentPackId).Select(item => item.Content).ToList();
        priceModel.PayPrice(new Game(gameStateStorage.Get()).Inventory, offer.Price);
        Accept(offerId);
        return contentService.ApplyContent(contents);
    }

    public IReadOnlyList<ContentItem> GetContent(OfferId offerId) => Drop(offerConfiguration.GetContentPack(Checked(offerId)));

    public void LogShow(OfferId offerId, OfferShowReason offerShowReason)
    {
        Offers.LogShow(Checked(offerId), offerShowReason);
        gameStateStorage.Save();
    }

    public bool WasShown(OfferId offerId, OfferShowReason offerShowReason) => Offers.WasShown(Checked(offerId), offerShowReason);

    public IReadOnlyList<ContentItem> ApplyContent(OfferId offerId, ResourceTransactionData transactionData)
    {
        var items = Drop(Get(offerId).ContentPackId);
        contentService.ApplyContent(items.Select(item => item.Content), transactionData);
        Accept(offerId);
        gameStateStorage.Save();
        return items;
    }

    public bool IsApplied(OfferId offerId) => Offers.IsAccepted(Checked(offerId));

    private static OfferId Checked(OfferId offerId) => offerId.NotEmpty(nameof(offerId));

    private IReadOnlyList<ContentItem> Drop(ContentPackId pack) =>
        new ContentPack(pack, contentPackConfiguration, RandomServiceProvider.GetDefault()).DropContent();

    private void Accept(OfferId offerId)
    {
        Offers.Accept(offerId);
        OnOfferAccepted?.Invoke(offerId);
    }
}
