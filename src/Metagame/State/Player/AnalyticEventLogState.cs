/*
 * Saves a whole number for each string key, empty in a new game.
 */
namespace Korrin.Common.Metagame.State;

public sealed class AnalyticEventLogState
{
    public Dictionary<string, int> EventLog { get; set; } = [];
}
