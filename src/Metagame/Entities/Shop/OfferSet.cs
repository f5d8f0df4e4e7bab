/*
 * Finds, stores and logs offers on top of OfferSetState. Find is the centre: Get, HasOffer, Add
 * and Accept rest on it, and it wraps a saved state or a constant id in a new Offer each time. Two
 * logs stand beside the list of offers: one counts acceptances by offer, the other keeps the shown
 * offers by reason.
 */
namespace Korrin.Common.Metagame.Entities;

/// All offers of the saved game, which were taken, and which were shown on which occasion.
public sealed class OfferSet
{
    private readonly OfferSetState _state;
    private readonly IOfferConfiguration _offerConfiguration;
    private readonly IDateTimeProvider _dateTimeProvider;

    public OfferSet(OfferSetState state, IOfferConfiguration offerConfiguration, IDateTimeProvider dateTimeProvider)
    {
        AssertUtils.NotNull(state, nameof(state));
        AssertUtils.NotNull(offerConfiguration, nameof(offerConfiguration));
        AssertUtils.NotNull(dateTimeProvider, nameof(dateTimeProvider));
        _state = state;
        _offerConfiguration = offerConfiguration;
        _dateTimeProvider = dateTimeProvider;
    }

    /// An offer by its id. Constant offers are always there and never saved.
    public Offer? Find(OfferId offerId)
    {
        // Asked before the saved list, so a constant offer is made afresh, with a newly started
        // timer, on each call.
        if (_offerConfiguration.IsConstant(offerId))
            return new(offerId, _offerConfiguration, _dateTimeProvider);
        return _state.Offers.Find(offer => offer.Id == offerId) is { } saved ? new(saved, _offerConfiguration, _dateTimeProvider) : null;
    }

    public Offer Get(OfferId offerId) => Find(offerId) ?? throw new InvalidOperationException($"Can't find offer with id {offerId}");

    public bool HasOffer(OfferId offerId) => Find(offerId) is not null;

    public bool Add(Offer offer)
    {
        AssertUtils.NotNull(offer, nameof(offer));
        // Constant offers count as present, so this check also keeps them out of the saved list.
        if (HasOffer(offer.Id))
            return false;
        _state.Offers.Add(offer.State);
        return true;
    }

    public void Accept(OfferId offerId)
    {
        if (!HasOffer(offerId))
            return;
        // The first acceptance creates the entry. The steps below change the entry itself and do
        // not write it back, so its type must stay a class.
        if (!_state.AcceptLog.TryGetValue(offerId, out var entry))
            _state.AcceptLog[offerId] = entry = new();
        entry.Count++;
        entry.LastTimestamp = _dateTimeProvider.UtcNow;
    }

    public bool IsAccepted(OfferId offerId) => _state.AcceptLog.ContainsKey(offerId);

    public void LogShow(OfferId offerId, OfferShowReason reason)
    {
        if (!_state.ShowLog.TryGetValue(reason, out var shown))
            _state.ShowLog[reason] = shown = [];
        shown.Add(offerId);
    }

    /// <summary>
    /// A reason under which nothing was logged gives false.
    /// </summary>
    public bool WasShown(OfferId offerId, OfferShowReason reason) =>
        _state.ShowLog.TryGetValue(reason, out var shown) && shown.Contains(offerId);
}
