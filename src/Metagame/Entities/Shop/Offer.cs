/*
 * Joins the state of an offer with its configuration and a timer. The id, the timer data and the
 * shown flag come from the state, while price, contents and hide condition are looked up by id at
 * each access. The state object is kept, not copied, so MarkForciblyShown changes the very
 * OfferState that was passed in.
 */
using Korrin.Common.Metagame.Configuration.LogicOperations;

namespace Korrin.Common.Metagame.Entities;

/// A deal: what it costs and what it brings, perhaps for a while only.
public sealed class Offer : IHasState<OfferState>
{
    /// <summary>
    /// 36500 days are about 100 years, which serves as no end at all.
    /// </summary>
    private static readonly TimeSpan Forever = TimeSpan.FromDays(36500);

    private readonly IOfferConfiguration _offerConfiguration;
    private readonly ITimer _timer;

    public Offer(OfferState state, IOfferConfiguration offerConfiguration, IDateTimeProvider dateTimeProvider)
    {
        AssertUtils.NotNull(state, nameof(state));
        AssertUtils.NotNull(offerConfiguration, nameof(offerConfiguration));
        AssertUtils.NotNull(dateTimeProvider, nameof(dateTimeProvider));
        State = state;
        _offerConfiguration = offerConfiguration;
        _timer = new Timer(state.Timer, dateTimeProvider);
    }

    /// An offer that is always there.
    public Offer(OfferId offerId, IOfferConfiguration offerConfiguration, IDateTimeProvider dateTimeProvider)
        : this(new OfferState { Id = offerId }, offerConfiguration, dateTimeProvider) => _timer.Start(Forever);

    public OfferState State { get; }
    public OfferId Id => State.Id;
    public IPrice Price => _offerConfiguration.GetPrice(Id);
    public ContentPackId ContentPackId => _offerConfiguration.GetContentPack(Id);
    public IConditionConfig? HideCondition => _offerConfiguration.GetHideCondition(Id);
    /// <summary>
    /// Needs a started timer too: the constructor that takes a state does not start one, so a state
    /// whose timer was never started gives an inactive offer.
    /// </summary>
    public bool IsActive => _timer is { IsStarted: true, IsExpired: false };
    public bool IsExpired => _timer.IsExpired;
    public TimeSpan RemainingTime => _timer.RemainingTime;
    public bool IsForciblyShown => State.IsForciblyShown;

    public void MarkForciblyShown() => State.IsForciblyShown = true;
}
