/*
 * Keeps the current offers in a list, each with its own timer, beside two logs: one entry per
 * accepted offer id, and lists of offer ids by reason for showing.
 */
namespace Korrin.Common.Metagame.State;

public sealed class OfferSetState
{
    public List<OfferState> Offers { get; set; } = [];
    public Dictionary<OfferId, LogEntry> AcceptLog { get; set; } = [];
    public Dictionary<OfferShowReason, List<OfferId>> ShowLog { get; set; } = [];
}

public sealed class OfferState
{
    public OfferId Id { get; set; } = null!;
    public TimerState Timer { get; set; } = new();

    /// Whether the offer came without being asked for.
    public bool IsForciblyShown { get; set; }
}
