/*
 * Saves whether the event was sent, and a list of missions.
 */
namespace Korrin.Common.Metagame.State;

public sealed class MetaAnalyticEventState
{
    public bool IsEventSent { get; set; }
    public List<string> UniqueMissions { get; set; } = [];
}
